import { belongsTo } from '../../../shell/session/owners.ts';
import type { BookingRecord, GstDetails, TicketRecord } from './records.ts';

export interface Quota {
  value: string;
  type: string;
}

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
  avlClasses: string | string[];
}

/** What a search has found, and what the railway knows of the customer. */
export interface TrainsFound {
  trainBtwnStnsList: Train | Train[];
  RegisteredUser: 'Y' | 'N';
  IrctcUserID?: string;
  EmailID?: string;
  MobileNumber?: string;
}

/** The places of one day. */
export interface Day {
  /** "05-Jan-2027" */
  journeyDate: string;
  /** "AVAILABLE-0012", "RLWL12/WL5", "REGRET" */
  availablityStatus: string;
}

/** The places and the fare of one class of a train. */
export interface Availability {
  avlDayList: Day | Day[];
  totalFare: string;
  baseFare?: string;
  reservationCharge?: string;
  superfastCharge?: string;
  cateringCharge?: string;
  tatkalFare?: string;
  serviceTax?: string;
  dynamicFare?: string;
  bkgCfg?: {
    applicableBerthTypes?: string | string[];
    foodChoiceEnabled?: string;
    foodDetails?: string | string[];
    seniorCitizenApplicable?: string;
  };
  informationMessage?: { message: string; popup: string } | { message: string; popup: string }[];
}

/** The fare as the railway has confirmed it. */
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
  avlDayList: Day;
}

/** How the customer can be reached, and what he wishes. It outlives the payment screen, which he may come back from. */
export interface BookingDetails {
  MobileNumber: string;
  EmailID: string;
  CoachNumber: string;
  ReservationChoice: string;
}

/** Somebody whom the customer has saved for his next journeys. */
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
  /** The railway user who travels with him. */
  IRCTCUSERID?: string;
}

export interface Country {
  DESCRIPTION: string;
  COUNTRY_CODE: string;
}

/** What a new user of the railway can choose from. */
export interface RegistrationChoices {
  SecurityQuestions?: { Code: string; SecurityQuestion: string }[];
  OccupationDetais?: { Code: string; Occupation: string }[];
}

/** What the screens of the trains share: mostly replies of the railway, each in the member where the next screen looks for it. */
export interface RailwayState {
  /** "BENGALURU CITY - SBC" */
  TrainDetails: string[];
  QuotaList: Quota[];
  SearchedDetails: { firstTimeUser: string; FromStationCode: string; ToStationCode: string };
  ReservationChoice: { type: string; value: string }[];
  TrainBetStations: TrainsFound;
  TrainAvailStatus: Availability;
  AdultPassDetails: SavedPassenger[];
  InfantPassDetails: SavedPassenger[];
  countryList: Country[];
  BookingContact: BookingDetails;
  TrainFundDetails: VerifiedFare;
  clientTransactionId: string;
  AgentServiceChrg: string;
  UserIDDetails: { userID: string };
  GSTDetails: Partial<GstDetails>;
  TrainDetailSConf: ChosenTrain;
  /** Lists of bookings, each as its screen has asked for it. */
  MyBookingDet: BookingRecord | BookingRecord[];
  CancelBookingDet: BookingRecord | BookingRecord[];
  TDSBookingDet: BookingRecord | BookingRecord[];
  RefundDet: BookingRecord | BookingRecord[];
  NewRegn: RegistrationChoices;
  /** The `CLIENTTRANSID` of the ticket that the next list of bookings opens at once. */
  wantedTicket?: string;
  /** The ticket that is on show. */
  BookingDetails: TicketRecord;
}

/** A search, as it is kept for the next one. */
interface JourneySearch {
  selectedFromStation: string;
  selectedFromStationCode: string;
  selectedToStation: string;
  selectedToStationCode: string;
  gDate: string;
  gQuotaType: string;
  gQuotaDesc: string;
}

/** The train that the customer wants to take, with its class and day. */
export interface ChosenTrain {
  TrainName: string;
  TrainNo: string;
  TrainDuration: string;
  /** At the station where he boards. */
  TrainDepatureTime: string;
  /** At the station where his ticket begins, from which the duration counts. */
  firstDeparture: string;
  TrainArrivalTime: string;
  FormStation: string;
  FormStationCode: string;
  ToStation: string;
  ToStationCode: string;
  BoardingStationCode: string;
  Quota: string;
  JourneyData: string;
  Class: string;
}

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
  /** What older people pay less. */
  passengerConcession?: boolean;
}

export interface Infant {
  name: string;
  age: string;
  gender: string;
  NickName: string;
}

/** Empty until the railway is asked. */
export const railway = (): Partial<RailwayState> => Qzr.IRCTC;

declare global {
  var StationDetails: Partial<JourneySearch>;
  var SelectTrainDetails: Partial<ChosenTrain>;
  /** The day that was tapped: its places, its date and the name of the class. */
  var trainFareCick: { lStatus: string; lDate: string; lClass: string };
  var passenger_details_arr: Passenger[];
  var Infant_details_arr: Infant[];
}

belongsTo('customer', {
  members: () => ({ IRCTC: {} }),
  globals: () => ({
    StationDetails: {},
    SelectTrainDetails: {},
    trainFareCick: { lStatus: '', lDate: '', lClass: '' },
    passenger_details_arr: [],
    Infant_details_arr: [],
  }),
  keys: ['IRCTCTRAINDET', 'QZR-EDIT-SCR-BACK'],
});
