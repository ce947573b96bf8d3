/*
 * Answers requests about nominees from two stores kept per phone: the list of people, and a map
 * from a deposit's number to a nominee's ID. Adding and changing go through `changeNominee` to
 * `nameNominee`, which registers the person first and then points the deposit at their ID. Removal
 * only drops the entry in the map, so the person stays in the list and can be chosen again. The
 * list of deposits joins the phone's ledger with both stores at each request, so it shows a change
 * at once. The remaining services give the fixed choices of relations, countries, states and
 * cities.
 */
import {
  fetchKnownNominees,
  fetchNomineeRecord,
  listCities,
  listCountries,
  listDepositNominees,
  listRelations,
  listStates,
  type NamedNominee,
  type NomineeRecord,
  removeNominee,
  updateNominee,
} from '../../../src/bank/nominees.ts';
import type { RequestOf } from '../../../src/bank/service.ts';
import { confirmed } from '../authorised.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { noteRequest } from './tickets.ts';

/**
 * `addressOf` joins the outer and inner keys to make the record's member names, as in `nom` +
 * `Addr1` = `nomAddr1`, so renaming a key here renames a member of the answer.
 */
const homes = {
  nom: { Addr1: '9 Lake View', City: 'Mysuru', State: 'Karnataka', Zip: '570001', Country: 'IN' },
  guardian: { Addr1: '31 Beach Road', City: 'Chennai', State: 'Tamil Nadu', Zip: '600004', Country: 'IN' },
};

/** An address under the names that a nominee's record has for it. */
const addressOf = (whose: keyof typeof homes) =>
  Object.fromEntries(Object.entries(homes[whose]).map(([part, text]) => [whose + part, text]));

/** The bank's record has all its members, whether they are known or not. */
const unknown = Object.fromEntries(
  ['nomAddr2', 'nomAddr3', 'guardianName', 'guardianRelationType', 'guardianCountry', 'customerId'].map(
    (member) => [member, null],
  ),
);

/** The nominees that the customer has named for deposits. */
const nominees = perPhone((): NomineeRecord[] => [
  {
    nomineeId: 'N1',
    nomineeName: 'Kavya Rao',
    dateOfBirth: '2014-03-09 00:00:00.0',
    nomAge: '12',
    relationType: '4',
    ...addressOf('nom'),
    guardianName: 'Rohan Rao',
    guardianRelationType: '1',
    ...addressOf('guardian'),
    customerId: '0',
  },
  {
    nomineeId: 'N2',
    nomineeName: 'Rohan Rao',
    dateOfBirth: '1985-11-21 00:00:00.0',
    nomAge: '41',
    relationType: '3',
    ...addressOf('nom'),
    customerId: '10234599',
  },
]);

/** Adds the nominee of a new deposit, unless the bank already has them. Returns their ID. */
function registerNominee(phone: Phone, nominee: NamedNominee): string {
  // This is the phone's own array and not a copy: what is pushed below shows up in the other
  // services.
  const known = nominees(phone);
  // The name alone decides, and it must match exactly. A known name keeps its stored record and
  // ID, whatever else the request says about the person.
  const registered = known.find(({ nomineeName }) => nomineeName === nominee.nomineeName);
  if (registered) return registered.nomineeId!;
  // The date has to come as eight digits: 20140309 is taken apart into 2014, 03 and 09 and stored
  // as "2014-03-09 00:00:00.0", the form that the records above have.
  const [, year, month, day] = /^(\d{4})(\d\d)(\d\d)$/.exec(nominee.dateOfBirth) ?? [];
  // The ID follows from the length of the list: after N1 and N2 comes N3. IDs stay unique because
  // nobody is ever taken out of this list. The age is the difference of the years alone, so
  // someone born in 2014 is 12 throughout 2026, before their birthday too.
  known.push({
    nomineeId: `N${known.length + 1}`,
    nomineeName: nominee.nomineeName,
    dateOfBirth: `${year}-${month}-${day} 00:00:00.0`,
    nomAge: String(new Date().getFullYear() - Number(year)),
    relationType: nominee.relAcctHolderId,
    nomAddr1: nominee.nomLine1,
    nomAddr2: nominee.nomLine2,
    nomCity: nominee.city,
    nomState: nominee.state,
    nomZip: nominee.zip,
    nomCountry: nominee.country,
    guardianName: nominee.guardianName,
    guardianRelationType: nominee.guardianRelNominee,
    guardianAddr1: nominee.guardianAddressLine1,
    guardianAddr2: nominee.guardianAddressLine2,
    guardianCity: nominee.guardianCity,
    guardianState: nominee.guardianState,
    guardianZip: nominee.guardianZip,
    guardianCountry: nominee.guardianCountry,
    customerId: '0',
  });
  return known.at(-1)!.nomineeId!;
}

/** The nominee's ID, by the number of the deposit. */
const named = perPhone(() => new Map([['50400099887766/1', 'N1']]));

/** Sets or removes the nominee of a deposit. Returns the nominee's ID. */
export function nameNominee(phone: Phone, deposit: string, nominee?: NamedNominee): string | undefined {
  // Without a nominee this is undefined and nobody is registered, which leads to the deletion
  // below.
  const id = nominee && registerNominee(phone, nominee);
  // Setting replaces an earlier entry, so a deposit has one nominee at most. Deleting a deposit
  // that has no entry does nothing.
  if (id) named(phone).set(deposit, id);
  else named(phone).delete(deposit);
  // It is undefined after a removal. `changeNominee` relies on that to fall back on the ID in the
  // request.
  return id;
}

/** A change that is confirmed with the MPIN. Here it takes effect at once. */
function changeNominee(
  { accountID, depositID, nomineeID }: RequestOf<typeof removeNominee>,
  phone: Phone,
  nominee?: NamedNominee,
) {
  // Account and deposit are joined in the way the ledger writes its numbers, as in
  // 50400099887766/1; with another separator the list of deposits wouldn't find the entry. After a
  // removal the ID comes from the request, so the ticket still says whose nomination ended.
  const NomineeId = nameNominee(phone, `${accountID}/${depositID}`, nominee) ?? nomineeID;
  // A request that already has a nominee's ID replaces someone, and one without it names the
  // first. This counts only if a nominee is given, since a removal has its own word below.
  const change = nomineeID ? 'Updation' : 'Addition';
  const ticketNumber = noteRequest(phone, `Nominee ${nominee ? change : 'Removal'}`, { NomineeId });
  return { applnResponse: { status: 'success', statusCode: '0', response: { ticketNumber } } };
}

/** Their codes are their places, counted from 1. */
export const relations = ['Father', 'Mother', 'Husband', 'Daughter', 'Son', 'Sister', 'Brother', 'Others'];

/** By the states' codes: their cities, with the digits that PIN codes there begin with. */
const states: Record<string, [state: string, cities: [city: string, pinStart: string][]]> = {
  '01': [
    'Karnataka',
    [
      ['Bengaluru', '560'],
      ['Mangaluru', '575'],
      ['Mysuru', '570'],
    ],
  ],
  '02': [
    'Kerala',
    [
      ['Kochi', '682'],
      ['Thrissur', '680'],
    ],
  ],
  '03': [
    'Tamil Nadu',
    [
      ['Chennai', '600'],
      ['Coimbatore', '641'],
      ['Madurai', '625'],
    ],
  ],
  '04': [
    'Goa',
    [
      ['Margao', '403'],
      ['Panaji', '403'],
    ],
  ],
  '05': [
    'Maharashtra',
    [
      ['Mumbai', '400'],
      ['Pune', '411'],
    ],
  ],
};

export const searchable: Searchable[] = [
  { name: 'Nominee', action: 'Manage Nominee', words: 'add change nominee' },
];

/** Nominees, and the lists that their forms choose from. */
export const services: Services = {
  'PostLoginWorkflowWrapper SXE_RXT_GXN_MXD': answers(listDepositNominees, (_request, phone) => {
    // Only the ledger's entries of the kinds RD and TD can have a nominee here; the others are
    // left out.
    const Response = phone.ledger
      .filter(({ kind }) => ['RD', 'TD'].includes(kind))
      .map(({ number }) => {
        // For example, 50400099887766/1 becomes the account 50400099887766 and the deposit 1.
        const [customerAccountNo, depositNo] = number.split('/');
        // A deposit that isn't in the map is still listed, with its `nomineeName` left undefined.
        const nomineeId = named(phone).get(number) ?? '';
        const nominee = nominees(phone).find((one) => one.nomineeId === nomineeId);
        return {
          customerAccountNo,
          depositNo,
          nomineeId,
          nomineeName: nominee?.nomineeName,
          isAllow: 'Yes',
        };
      });
    // A customer without deposits gets an empty list and the status 02, not a refusal.
    return { appRes: { Status: Response.length > 0 ? '0' : '02', Response, updatePeriod: '6' } };
  }),
  SR_UpdateNominee: confirmed(updateNominee, (request, phone) =>
    changeNominee(request, phone, request.nominee),
  ),
  SR_RemoveNominee: confirmed(removeNominee, (request, phone) => changeNominee(request, phone)),
  SR_GetNomineeMasterDetails: answers(fetchKnownNominees, (_request, phone) => ({
    appRes: {
      Status: '0',
      Response: nominees(phone).map(({ nomineeId, nomineeName }) => ({ nomineeId, nomineeName })),
    },
  })),
  SR_GetNomineeDetails: answers(fetchNomineeRecord, ({ nomineeID }, phone) => {
    const nominee = nominees(phone).find(({ nomineeId }) => nomineeId === nomineeID);
    // The nulls come first so that the nominee's own members override them. N2 has no guardian and
    // so gets null for `guardianName`; in the other order, N1 would lose the guardian's name too.
    return nominee
      ? { Status: '0', Response: { ...unknown, ...nominee } }
      : { Status: '1', ErrorMessage: 'No such nominee.', Response: {} };
  }),
  SR_RelationType: answers(listRelations, () =>
    relations.map((TXT_RELATION, index) => ({ COD_REL: String(index + 1), TXT_RELATION })),
  ),
  SR_FetchCountries: answers(listCountries, () => [
    { COUNTRY_CODE: 'AU', DESCRIPTION: 'Australia' },
    { COUNTRY_CODE: 'IN', DESCRIPTION: 'India' },
    { COUNTRY_CODE: 'SG', DESCRIPTION: 'Singapore' },
    { COUNTRY_CODE: 'AE', DESCRIPTION: 'United Arab Emirates' },
    { COUNTRY_CODE: 'GB', DESCRIPTION: 'United Kingdom' },
    { COUNTRY_CODE: 'US', DESCRIPTION: 'United States' },
  ]),
  SR_FetchStates: answers(listStates, () =>
    Object.entries(states).map(([COD_STATE, [NAM_STATE]]) => ({ COD_STATE, NAM_STATE })),
  ),
  SR_FetchCities: answers(listCities, ({ statecode }) => {
    // The keys have two digits, so a state code of 1 is padded to 01. An unknown state gives an
    // empty list of cities.
    const [, cities] = states[String(statecode).padStart(2, '0')] ?? ['', []];
    // A city's code is the state's code, just as the request wrote it, and the city's place
    // counted from 1: the first city of 03 is 031, but 31 if the request said 3. Reordering the
    // cities changes their codes.
    return cities.map(([NAM_CITY, COD_PIN], index) => ({
      NAM_CITY,
      COD_CITY: `${statecode}${index + 1}`,
      COD_PIN,
    }));
  }),
};
