/*
 * Tells where branches and machines are, which branches open on Sundays, where a state's holidays
 * are shown and where an account can move to. The locators and searches share one table of rows,
 * which `placesOf` turns into records anew for each request. Moving an account has a table of its
 * own, with other branch codes, so a code from one doesn't fit the other. No answer depends on the
 * phone that asks.
 */
import {
  type BranchAddress,
  fetchBranch,
  fetchBranchCities,
  fetchBranches,
  fetchBranchStates,
  fetchHolidayPage,
  fetchHolidayStates,
  fetchHomeBranch,
  fetchSundayBranch,
  fetchSundayBranches,
  type HomeBranch,
  listPlaces,
  type PlaceKind,
  type PlaceRecord,
  type SundayBranchDetails,
  searches,
} from '../../../src/bank/branches.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';

/**
 * Taken apart by position, so the order counts: latitude and longitude are both numbers, and the
 * compiler wouldn't notice a swap.
 */
type Row = [name: string, address: string, pincode: string, latitude: number, longitude: number];

/** Branches, by their cities. Each has a cash machine at its door. */
const branches: Record<string, Row[]> = {
  Bengaluru: [
    ['MG Road', '42, Mahatma Gandhi Road, near Trinity Circle', '560001', 12.9738, 77.6119],
    ['Cubbon Park', '7, Kasturba Road, opposite the museum', '560001', 12.9741, 77.5966],
    ['Shivajinagar', '18, Commercial Street', '560001', 12.9822, 77.6083],
    ['Majestic', '3, Gubbi Thotadappa Road, beside the bus station', '560009', 12.9772, 77.5713],
    ['Jayanagar', '11th Main, 4th Block', '560011', 12.9299, 77.5826],
    ['Whitefield', '210, Whitefield Main Road', '560066', 12.9698, 77.75],
  ],
  Chennai: [
    ['Mylapore', '61, Luz Church Road', '600004', 13.0339, 80.2619],
    ['T Nagar', '9, Usman Road', '600017', 13.0418, 80.2341],
  ],
  Mysuru: [['Devaraja Market', '5, Sayyaji Rao Road', '570001', 12.3106, 76.6525]],
};

/** Machines away from the branches. */
const machines: Partial<Record<PlaceKind, Row[]>> = {
  ATM: [
    ['Church Street', 'Church Street, ground floor of the metro station', '560001', 12.9753, 77.6055],
    ['Vidhana Soudha', 'Ambedkar Veedhi, west gate', '560001', 12.9796, 77.5907],
    ['Richmond Town', '28, Richmond Road', '560025', 12.9662, 77.6036],
  ],
};

/**
 * Each kind of place has its address under another field name.
 */
const addressFields = { ATM: 'ATM_ADDRESS', BRM: 'BRANCH_ADDRESS', CDM: 'CDM_ADDRESS' } as const;

/**
 * Puts the branches of all cities first, then the machines elsewhere of this kind. The nine
 * branches and three other machines make twelve ATMs.
 */
function placesOf(kind: PlaceKind): (PlaceRecord & { CITY: string; PINCODE: string })[] {
  const rows = Object.entries(branches).flatMap(([city, list]) => list.map((row) => ({ city, row })));
  // These rows don't say their city, so a machine added to them counts as one in Bengaluru.
  const others = (machines[kind] ?? []).map((row) => ({ city: 'Bengaluru', row }));
  // Only every second branch has a CDM: 0, 2, 4, 6 and 8 of the nine, so five. The codes are
  // counted after this step, so they belong to a kind and not to a branch: Shivajinagar is 00103
  // as a branch, but 00102 as a CDM.
  return [...rows, ...others]
    .filter((_place, index) => kind !== 'CDM' || index % 2 === 0)
    .map(({ city, row: [name, address, PINCODE, latitude, longitude] }, index) => ({
      BRANCH_NAME: name,
      BRANCH_CODE: String(101 + index).padStart(5, '0'),
      CITY: city,
      PINCODE,
      [addressFields[kind]]: address,
      // Machines are outside the branch.
      LATITUDE: String(kind === 'BRM' ? latitude : latitude + 0.0004),
      LONGITUDE: String(longitude),
    }));
}

/**
 * `refuse` never returns, so whoever calls this can go on with a list that has at least one place.
 */
const found = <Item>(list: Item[]) => (list.length > 0 ? list : refuse('VYL-FM-EX-038'));

/** The three searches for a kind of place. Its stem is part of their names. */
function search(stem: string, kind: PlaceKind): Services {
  // Within this function, `branches` is a row of the app's services and hides the table of that
  // name, which `placesOf` still reads.
  const { cities, branches, addresses } = searches[kind];
  // The stem "atm" gives Fetchatmcity, Fetchatmbranch and Fetchatmaddress. For an address, the
  // name or the pincode is enough: 560001 finds five ATMs, three at branches and two elsewhere.
  return {
    [`Fetch${stem}city`]: answers(cities, () =>
      [...new Set(placesOf(kind).map(({ CITY }) => CITY))].map((CITY) => ({ CITY })),
    ),
    [`Fetch${stem}branch`]: answers(branches, ({ CITY }) =>
      found(placesOf(kind).filter((place) => place.CITY === CITY)).map(({ BRANCH_NAME }) => ({
        BRANCH_NAME,
      })),
    ),
    [`Fetch${stem}address`]: answers(addresses, ({ BRANCHNAME, PINCODE }) =>
      found(placesOf(kind).filter((one) => one.BRANCH_NAME === BRANCHNAME || one.PINCODE === PINCODE)),
    ),
  };
}

/**
 * The envelope for holidays, Sundays and the home branch. The places, and the steps of moving an
 * account, are answered with bare lists.
 */
const written = <Answer>(Response: Answer) => ({ OMBRINMOBRES: { Response } });

/**
 * For the holiday calendar alone. The states that an account can move to are the keys of
 * `branchesByState`.
 */
const states = ['Karnataka', 'Kerala', 'Maharashtra', 'Tamil Nadu', 'Telangana'];

/**
 * The keys are the names that the list shows, and the details are looked up by them, so a name
 * must come back exactly as it was given.
 */
const sundayBranches: Record<string, SundayBranchDetails> = {
  'Bengaluru, Jayanagar': {
    BUS_HRS_FULLDAY: '10:00 to 13:00 and 14:00 to 16:00',
    BUS_HRS_HALFDAY: '10:00 to 13:00',
    BRANCHDETAILS: '11th Main, 4th Block, Jayanagar, Bengaluru 560011',
    MOBILENUMBER: '9845000011',
  },
  'Chennai, T Nagar': {
    BUS_HRS_FULLDAY: '09:30 to 15:30',
    BUS_HRS_HALFDAY: '09:30 to 12:30',
    BRANCHDETAILS: '7 Usman Road, T Nagar, Chennai 600017',
    MOBILENUMBER: '9845000017',
  },
};

/**
 * The same for every customer. Name and IFSC code match those that accounts.ts gives to accounts
 * with an even last digit, so they have to change together.
 */
const homeBranch: HomeBranch = {
  BRANCH_NAME: 'Bengaluru, MG Road',
  ADDRESS: '1 MG Road, Bengaluru 560001',
  PHONE: '080 2558 0123',
  IFSC_CODE: 'MAVR0000123',
  STAFF: [
    { NAME: 'Sunita Hegde', DESIGNATION: 'Branch manager', EMAIL: 'mgroad.manager@mavro.example' },
    { NAME: 'Service desk', DESIGNATION: 'Accounts and cards', EMAIL: 'mgroad@mavro.example' },
  ],
};

/**
 * The codes 123 and 456 in the table below are also the BRN_CODE of the accounts in accounts.ts.
 */
const branchAt = (V_BRANCH_CODE: string, V_BRANCH_NAME: string, V_ADDRESS: string): BranchAddress => ({
  V_BRANCH_CODE,
  V_BRANCH_NAME,
  V_ADDRESS,
});

/** Where an account can move to, by state and city. */
const branchesByState: Record<string, Record<string, BranchAddress[]>> = {
  Karnataka: {
    Bengaluru: [
      branchAt('123', 'Bengaluru, MG Road', '1 MG Road, Bengaluru 560001'),
      branchAt('131', 'Bengaluru, Jayanagar', '11th Main, 4th Block, Jayanagar, Bengaluru 560011'),
    ],
    Mysuru: [branchAt('456', 'Mysuru, Devaraja Market', '5 Sayyaji Rao Road, Mysuru 570001')],
  },
  'Tamil Nadu': { Chennai: [branchAt('301', 'Chennai, Mylapore', '61 Luz Church Road, Chennai 600004')] },
};

/**
 * Leaves out the states, because the request for a list of branches is answered by its city alone.
 * If two states had a city of the same name, the later one would replace the other's branches.
 */
const branchesByCity = Object.assign({}, ...Object.values(branchesByState)) as Record<
  string,
  BranchAddress[]
>;

export const searchable: Searchable[] = [
  { name: 'Holiday calendar', action: 'Holiday Calendar', words: 'closed days bank holidays state' },
  {
    name: 'Branches open on Sundays',
    action: 'SundayWorkBranch',
    words: 'sunday weekend working hours branch',
  },
];

/**
 * The three spreads add nine searches. A search for an unknown city or address is refused, while
 * an unknown state, city or code in moving an account gives an empty list. The state is encoded
 * for the path of the holiday page: "Tamil Nadu" becomes Tamil%20Nadu.
 */
export const services: Services = {
  ATMLocator: answers(listPlaces.ATM, () => placesOf('ATM')),
  BranchLocator: answers(listPlaces.BRM, () => placesOf('BRM')),
  CDMLocator: answers(listPlaces.CDM, () => placesOf('CDM')),
  ...search('atm', 'ATM'),
  ...search('brn', 'BRM'),
  ...search('cdm', 'CDM'),
  HolidayCalendar: answers(fetchHolidayStates, () =>
    written({ HolidayStateList: states.map((State) => ({ State })) }),
  ),
  HolidayCalendarDetails: answers(fetchHolidayPage, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }) =>
    written(`/partners/holidays.html?state=${encodeURIComponent(OMBRINEREQUEST.statedet)}`),
  ),
  SundayWorkingBranchesList: answers(fetchSundayBranches, () =>
    written({ SunBrnList: Object.keys(sundayBranches).map((BranchName) => ({ BranchName })) }),
  ),
  SundayWorkingBranchesDetails: answers(fetchSundayBranch, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST } }) =>
    written({ SunBrnDet: sundayBranches[OMBRINEREQUEST.brname] }),
  ),
  HomeBranchDetails: answers(fetchHomeBranch, () => written(homeBranch)),
  BRN_StateList: answers(fetchBranchStates, () => Object.keys(branchesByState).map((STATE) => ({ STATE }))),
  BRN_CityList: answers(fetchBranchCities, ({ StateName }) =>
    Object.keys(branchesByState[StateName] ?? {}).map((CITY) => ({ CITY })),
  ),
  BRN_BranchList: answers(fetchBranches, ({ City }) =>
    (branchesByCity[City] ?? []).map(({ V_BRANCH_NAME, V_BRANCH_CODE }) => ({
      V_BRANCH_NAME,
      V_BRANCH_CODE,
    })),
  ),
  BRN_BranchAddress: answers(fetchBranch, ({ BranchCode }) =>
    Object.values(branchesByCity)
      .flat()
      .filter(({ V_BRANCH_CODE }) => V_BRANCH_CODE === BranchCode),
  ),
};
