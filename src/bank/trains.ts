import { allOf, codes, listed, meant, type Reason, reasonOf, statuses, technical } from './answers.ts';
import type { ChangeService, FailureRules, Said, Service } from './service.ts';

/** What all answers of the railway have in common. Some of its services have an `error` instead of a message. */
export interface RailwayAnswer extends Reason {
  status?: string;
  statusCode?: string;
  error?: string;
}

export function readRailway({ status, statusCode, error, ...answer }: RailwayAnswer): Said {
  return {
    verdict: allOf(status ? meant(status, statuses) : 'success', meant(statusCode, codes, 'failure')),
    ...reasonOf(answer),
    ...(error && { notice: ['PLQ-INFO-001', error] }),
  };
}

const failure: FailureRules = { otherStatus: technical };

/** One thing that the bank asks of the railway. */
export const railwayService = <Request extends object, Reply = object>(
  name: string,
  says: (answer: Reply & RailwayAnswer) => Said = readRailway,
): Service<Request, Reply & RailwayAnswer> => ({ name, callId: '', says, failure });

/** The same for lookups: an answer without the requested record says nothing. */
export function readLookedUp(answer: RailwayAnswer, record: unknown): Said {
  const said = readRailway(answer);
  return said.verdict === 'success' && !record ? {} : said;
}

export const railwayRecord = <Request extends object, Found, Beside = object>(
  name: string,
  recordIn: (answer: { Response: Found } & Beside) => unknown = ({ Response }) => Response,
) =>
  railwayService<Request, { Response: Found } & Beside>(name, (answer) =>
    readLookedUp(answer, recordIn(answer)),
  );

export interface ThisApp {
  newApp: string;
  appVersion: string;
}

export interface Quota {
  value: string;
  type: string;
}

/** What every screen of the trains needs. */
export interface RailwayFacts {
  /** The stations, as "BENGALURU CITY - SBC". */
  trainDetails: string[];
  QuotaList: Quota[];
  SearchedDetails: { firstTimeUser: string; FromStationCode: string; ToStationCode: string };
  ReservationChoice: { type: string; value: string }[];
}

export const fetchRailwayFacts = railwayService<ThisApp, RailwayFacts>('IrctcGetStationDetails');

/** A train of a search, between the stations where the customer gets on and off. */
export interface Train {
  trainName: string;
  trainNumber: string;
  departureTime: string;
  arrivalTime: string;
  /** Begins with the whole hours: "11hrs 25min". */
  timeDuration: string;
  fromStnCode: string;
  fromStnCodeDet: string;
  toStnCode: string;
  toStnCodeDet: string;
  /** Codes of its classes. */
  avlClasses?: string[];
}

/** The result of a search, and the railway's data about the customer. */
export interface TrainsFound {
  trainBtwnStnsList?: Train[];
  /** "Y" or "N". */
  RegisteredUser: string;
  IrctcUserID?: string;
  EmailID?: string;
  MobileNumber?: string;
}

export const findTrains = railwayRecord<
  {
    TrainBetweenStationReq: {
      FromStation: string;
      DestinationStation: string;
      FromStationDesc?: string;
      DestinationStationDesc?: string;
      JourneyDate: string;
    };
  } & Partial<ThisApp>,
  TrainsFound
>('IrctcTrainBetStations');

/** The places of one day. */
export interface Day {
  /** "05-Jan-2027" */
  journeyDate: string;
  /** "AVAILABLE-0012", "RLWL12/WL5", "REGRET" */
  availablityStatus: string;
}

/** The places and the fare of one class of a train. */
export interface Availability {
  avlDayList?: Day[];
  totalFare: string;
  baseFare?: string;
  reservationCharge?: string;
  superfastCharge?: string;
  cateringCharge?: string;
  tatkalFare?: string;
  serviceTax?: string;
  dynamicFare?: string;
  bkgCfg?: {
    applicableBerthTypes?: string[];
    foodChoiceEnabled?: string;
    foodDetails?: string[];
    seniorCitizenApplicable?: string;
  };
  informationMessage?: { message: string; popup: string }[];
}

export const fetchPlaces = railwayRecord<
  {
    TrainAvalabilityEnqReq: {
      FromStation: string;
      ToStation: string;
      TrainNo: string;
      JourneyDate: string;
      Quota: string;
      Class: string;
      UserDetailAvail?: 'Y';
    };
  },
  Availability
>('IrctcGetAvailableDetails');

export interface Stop {
  stationName: string;
  stationCode: string;
  arrivalTime: string;
  departureTime: string;
  dayCount: string;
}

interface TrainOfDay {
  TrainNumber: string;
  JourneyDate: string;
}

interface ScheduleEnquiry {
  TrainScheduleEnquiry: TrainOfDay & { StartingStation: string };
}

export const fetchStops = railwayRecord<ScheduleEnquiry, { stationList?: Stop[] }>(
  'IrctcTrainScheduleEnquiry',
);

export const fetchBoardingStations = railwayService<
  ScheduleEnquiry & {
    BoardingStationEnquiryReq: TrainOfDay & { FromStation: string; ToStation: string; Class: string };
  },
  {
    /** Each as "NAME - CODE". */
    Response?: { boardingStationList?: { stnNameCode: string }[] };
    stationList?: Stop[];
  }
>('IrctcBoardingStationEnquiry');

/** Whether the railway knows a user. */
export const checkRailwayUser = railwayService<{
  UserStatusEnquiryReq: { Type?: 'STATUSCHECK'; UserID: string };
}>('IrctcUserStatus');

/** The place of a PIN code. With the city, the answer also has its post offices. */
export const fetchPlace = railwayRecord<
  { GetStateCityEnq: { pinCode: string; city?: string } },
  { state: string; cityList: string | string[]; postofficeList?: string[] }
>('IrctcGetstateCity');

export interface Country {
  DESCRIPTION: string;
  COUNTRY_CODE: string;
}

export const listRailwayCountries: Service<object, { response?: { CountryRecordData?: Country[] } }> = {
  name: 'IrctcFetchCountries',
  says: ({ response }) => ({ verdict: listed(response, response?.CountryRecordData) }),
};

export type PassengerKind = 'Adult' | 'Infant';

export interface SavedPassenger {
  /** "Adult"; anything else is an infant. */
  TYPE: string;
  NICKNAME: string;
  NAME: string;
  GENDER: string;
  AGE: string;
  CREATE_TS?: string;
  NATIONALITY?: string;
  NATIONALITY_DESC?: string;
  BERTH?: string;
  FOOD_CHOICE?: string;
  CARD_NUMBER?: string;
  DOB?: string;
  /** The passenger's own user ID at the railway. */
  IRCTCUSERID?: string;
}

export const listPassengers = railwayService<
  { PassengerMasterEnq: { Type: 'FETCH' } },
  { PassengerDetails?: SavedPassenger[] }
>('IrctcPassengerMaster');

const passengerService = <Request extends object>(): ChangeService<Request, RailwayAnswer> => ({
  ...railwayService<Request>('IrctcPassengerMaster'),
  changes: [],
});

/** Adds or changes a passenger, identified by the nickname. */
export const storePassenger = passengerService<{
  PassengerMasterEnq: {
    Type: 'INSERT' | 'UPDATE';
    PassType: PassengerKind;
    PassName: string;
    PassNickName: string;
    PassGender: string;
    PassAge: string;
    PassNationality: string;
    PassBerth: string;
    PassNationalityDesc: string;
    PassCardType: string;
    PassCardNumber: string;
    PassDOB: string;
    PassFoodChoice: string;
    PassuserID: string | undefined;
  };
}>();

export const removePassenger = passengerService<{
  PassengerMasterEnq: { Type: 'DELETE'; PassNickName: string };
}>();

/** Whether a nickname is free. */
export const checkNickname = railwayService<{ NickNameVerifyReq: { NickName: string; Type: PassengerKind } }>(
  'IrctcNickNameVerify',
);

export interface Passenger {
  passengerName: string;
  passengerNickName: string;
  passengerGender: string;
  passengerAge: string;
  passengerNationality: string;
  passengerNationalityDesc: string;
  passengerBerthChoice: string;
  passengerCardType: string;
  passengerCardNumber: string;
  passengerDOB: string;
  passengerFoodChoice: string;
  /** A child of 5 to 11 years travels without a berth unless it is asked for. */
  passengerBerthRequired?: boolean;
  /** The reduced fare for older passengers. */
  passengerConcession?: boolean;
}

export interface Infant {
  name: string;
  age: string;
  gender: string;
  NickName: string;
}

/** The company that an invoice is for. */
export interface GstDetails {
  gstIn: string;
  nameOnGst: string;
  flat: string;
  city: string;
  state: string;
  pin: string;
}

export interface Journey {
  TrainNumber: string;
  JourneyDate: string;
  FromStation: string;
  ToStation: string;
  BoardingStation: string;
  Class: string;
  Quota: string;
  UserID: string;
  MobileNumber: string;
  EmailID: string;
  /** Empty if the customer has no preference. */
  CoachNumber: string;
  ReservationChoice: string;
  PassengerDetails: Passenger[];
  InfantDetails: Infant[];
  GSTDetails: Partial<GstDetails>;
}

export interface VerifiedFare {
  totalCollectibleAmount: string;
  totalFare: string;
  baseFare: string;
  wpServiceCharge: string;
  wpServiceTax: string;
  travelInsuranceCharge: string;
  travelInsuranceServiceTax: string;
  trainName: string;
  trainNo: string;
  enqClass: string;
  quota: string;
  from: string;
  to: string;
  /** The day of the journey alone. */
  avlDayList?: Day[];
}

/** The railway names its price for a booking. The bank saves passengers who have a nickname. */
export const verifyFare = railwayRecord<
  { FareVerificationReq: Journey } & ThisApp,
  VerifiedFare,
  {
    clientTransactionId: string;
    AgentServiceChrg: string;
  }
  // Without a price the customer would pay the bank's charge alone.
>('IrctcVerifyFareDetails', ({ Response }) => Response?.totalCollectibleAmount);
