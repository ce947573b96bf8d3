import { found } from './answers.ts';
import type { Service } from './service.ts';

/** Cash machines, branches, and machines that take cash. */
export type PlaceKind = 'ATM' | 'BRM' | 'CDM';

/** A place, as the bank describes it. Each kind has its own address field. */
export interface PlaceRecord {
  BRANCH_NAME: string;
  BRANCH_CODE?: string;
  CITY?: string;
  PINCODE?: string;
  ATM_ADDRESS?: string;
  BRANCH_ADDRESS?: string;
  CDM_ADDRESS?: string;
  LATITUDE: string;
  LONGITUDE: string;
}

const lookUp = <Request extends object, Place>(callId: string): Service<Request, Place[]> => ({
  name: `${callId}_Req`,
  callId,
  says: (places) => found(places),
});

export const listPlaces: Record<PlaceKind, Service<object, PlaceRecord[]>> = {
  ATM: lookUp('ATMLocator'),
  BRM: lookUp('BranchLocator'),
  CDM: lookUp('CDMLocator'),
};

/** Finds a place step by step, or at once by its PIN code. */
const searchFor = (stem: string) => ({
  cities: lookUp<object, Pick<PlaceRecord, 'CITY'>>(`Fetch${stem}city`),
  branches: lookUp<{ CITY: string }, Pick<PlaceRecord, 'BRANCH_NAME'>>(`Fetch${stem}branch`),
  addresses: lookUp<{ BRANCHNAME: string; PINCODE: string }, PlaceRecord>(`Fetch${stem}address`),
});

export const searches: Record<PlaceKind, ReturnType<typeof searchFor>> = {
  ATM: searchFor('atm'),
  BRM: searchFor('brn'),
  CDM: searchFor('cdm'),
};
