import { asText } from '../runtime/values.ts';
import { found, lookedUp } from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { Said, Service } from './service.ts';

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

/** A list may be empty, but a reason why there is no list isn't an empty list. */
const maybeEmpty = (said: Said): Said => (said.verdict === 'empty' ? { verdict: 'success' } : said);

/** A state of the country, with holidays of its own. */
export interface HolidayState {
  State: string;
}

export const fetchHolidayStates: Service<object, Enveloped<{ HolidayStateList: HolidayState[] }>> = {
  name: 'HolidayCalendar',
  says: (reply) => maybeEmpty(lookedUp(reply)),
};

/** The address of a state's page. */
export const fetchHolidayPage: Service<Envelope<{ statedet: string }>, Enveloped<string>> = {
  name: 'HolidayCalendarDetails',
  says: ({ OMBRINMOBRES: { Response } }) =>
    asText(Response) ? { verdict: 'success' } : { verdict: 'failure', reason: 'No response data.' },
};

/** A branch that is open on Sundays. */
export interface SundayBranch {
  BranchName: string;
}

export const fetchSundayBranches: Service<object, Enveloped<{ SunBrnList: SundayBranch[] }>> = {
  name: 'SundayWorkingBranchesList_Req',
  callId: 'SundayWorkingBranchesList',
  says: (reply) => maybeEmpty(lookedUp(reply)),
};

export interface SundayBranchDetails {
  /** Such as "10 to 13", or two ranges with " and " between. */
  BUS_HRS_FULLDAY: string;
  BUS_HRS_HALFDAY: string;
  BRANCHDETAILS: string;
  MOBILENUMBER: string;
}

export const fetchSundayBranch: Service<
  Envelope<{ brname: string }>,
  Enveloped<{ SunBrnDet: SundayBranchDetails }>
> = {
  name: 'SundayWorkingBranchesDetails_Req',
  callId: 'SundayWorkingBranchesDetails',
  says(reply) {
    const said = lookedUp(reply);
    return said.verdict === 'empty' ? { ...said, reason: 'There is no branch details to show.' } : said;
  },
};

export interface BranchContact {
  NAME: string;
  DESIGNATION: string;
  EMAIL: string;
}

/** The customer's branch, and whom to write to there. */
export interface HomeBranch {
  BRANCH_NAME: string;
  ADDRESS: string;
  PHONE: string;
  IFSC_CODE: string;
  STAFF?: BranchContact[];
}

export const fetchHomeBranch: Service<
  Envelope<{ Option: 'brnstaffinfo'; Custid: CustomerId }>,
  Enveloped<HomeBranch>
> = { name: 'HomeBranchDetails_Req', callId: 'HomeBranchDetails', says: (reply) => lookedUp(reply) };

/** A branch to which an account can move. */
export interface BranchName {
  V_BRANCH_NAME: string;
  V_BRANCH_CODE: string;
}

export interface BranchAddress extends BranchName {
  V_ADDRESS: string;
}

export const fetchBranchStates: Service<object, { STATE: string }[]> = { name: 'BRN_StateList' };

export const fetchBranchCities: Service<{ StateName: string }, { CITY: string }[]> = { name: 'BRN_CityList' };

export const fetchBranches: Service<{ City: string }, BranchName[]> = { name: 'BRN_BranchList' };

export const fetchBranch: Service<{ BranchCode: string }, BranchAddress[]> = {
  name: 'BRN_BranchAddress',
  says: ([branch]) => ({ verdict: branch && 'success' }),
};
