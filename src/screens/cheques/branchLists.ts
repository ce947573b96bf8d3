import { pick } from '../../kit/picker/picker.ts';
import { asList, callBank } from '../../shell/callBank.ts';

export interface BranchName {
  V_BRANCH_NAME: string;
  V_BRANCH_CODE: string;
}

/** A branch, as the bank's list of addresses has it. */
export interface Branch extends BranchName {
  V_ADDRESS: string;
}

interface Lists {
  BRN_StateList: { STATE: string };
  BRN_CityList: { CITY: string };
  BRN_BranchList: BranchName;
}

/** Lets the customer choose from one of the bank's lists of places. */
export async function lookUp<Name extends keyof Lists>(
  name: Name,
  request: object,
  title: string,
  nameOf: (place: Lists[Name]) => string,
): Promise<Lists[Name] | undefined> {
  const places = await callBank<Lists[Name][]>(name, request);
  if (!places) return undefined;
  const show = (place: Lists[Name]) => ({ title: nameOf(place) });
  return pick({ title, from: asList(places), show, search: 'Search' });
}
