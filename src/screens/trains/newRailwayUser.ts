/*
 * Turns what the customer entered for a new railway account into the flat request that the railway
 * takes. The home address fills the plain address fields and the office address those that start
 * with `off_`, while fields that nobody is asked about go out as empty texts.
 */
import type { RailwayAddress } from './railwayAddress.ts';

export interface NewUser {
  userId: string;
  /**
   * Also sent as the landline number of both the home and the office.
   */
  mobile: string;
  email: string;
  /** Codes of the railway. */
  question: string;
  occupation: string;
  answer: string;
  language: string;
  firstName: string;
  lastName: string;
  gender: string;
  maritalStatus: string;
  /**
   * Passed on unchanged as `dob`, so the caller must already have put it in the right format.
   */
  born: string;
  home: RailwayAddress;
  /** Only if it differs from the home address. */
  office?: RailwayAddress;
}

/** The railway's number for India. */
const india = '94';

/** Every field of the railway's form, including many that it doesn't need. */
export function railwayUserRequest(user: NewUser) {
  // Without an office address the home address is sent twice. `copyAddressResToOff` therefore
  // tests `user.office` and not `office`, which has a value in either case.
  const { home, office = home } = user;
  return {
    UserName: user.userId,
    mobile: user.mobile,
    email: user.email,
    securityQuestion: user.question,
    securityAns: user.answer,
    prefLanguage: user.language,
    firstName: user.firstName,
    middleName: '',
    lastName: user.lastName,
    gender: user.gender,
    martialStatus: user.maritalStatus,
    occupation: user.occupation,
    uidNumber: '',
    nationalityId: india,
    address: home.address,
    street: home.street,
    area: '',
    countryId: india,
    otherCountry: '',
    otherState: '',
    otherCity: '',
    pinCode: home.pinCode,
    state: home.state,
    city: home.city,
    postOffice: home.postOffice,
    landlineNumber: user.mobile,
    copyAddressResToOff: user.office ? 'N' : 'Y',
    off_Address: office.address,
    off_Street: office.street,
    off_area: '',
    off_CountryId: india,
    off_otherCountry: '',
    off_otherState: '',
    off_otherCity: '',
    off_PinCode: office.pinCode,
    off_State: office.state,
    off_City: office.city,
    off_PostOffice: office.postOffice,
    off_LandlineNumber: user.mobile,
    dob: user.born,
  };
}
