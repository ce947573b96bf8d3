import type {
  Availability,
  Country,
  GstDetails,
  Infant,
  Passenger,
  Quota,
  RailwayFacts,
  SavedPassenger,
  TrainsFound,
  VerifiedFare,
} from '../../../bank/trains.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/**
 * The customer's contact details and wishes. They outlive the payment screen, because the customer may come back from
 * it.
 */
export interface BookingDetails {
  MobileNumber: string;
  EmailID: string;
  CoachNumber: string;
  ReservationChoice: string;
}

/** What the screens of the trains share: mostly replies of the railway, each in the member where the next screen looks for it. */
interface RailwayState {
  /** "BENGALURU CITY - SBC" */
  TrainDetails: string[];
  QuotaList: Quota[];
  SearchedDetails: RailwayFacts['SearchedDetails'];
  ReservationChoice: RailwayFacts['ReservationChoice'];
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
}

/** A search, as it is kept for the next one. */
export interface JourneySearch {
  selectedFromStation: string;
  selectedFromStationCode: string;
  selectedToStation: string;
  selectedToStationCode: string;
  gDate: string;
  gQuotaType: string;
  gQuotaDesc: string;
  /** False for the stations of the example. */
  isOwn: boolean;
}

export interface ChosenTrain {
  TrainName: string;
  TrainNo: string;
  TrainDuration: string;
  /** At the boarding station. */
  TrainDepatureTime: string;
  /** At the first station of the ticket, from which the duration counts. */
  firstDeparture: string;
  TrainArrivalTime: string;
  FormStation: string;
  FormStationCode: string;
  ToStation: string;
  ToStationCode: string;
  BoardingStationCode: string;
  Quota: string;
  JourneyData: string;
  /** Later than the journey's day if the train reaches the boarding station after midnight. */
  BoardingDate: string;
  Class: string;
}

let state: Partial<RailwayState> = {};

/** Empty until the railway is asked. */
export const railway = (): Partial<RailwayState> => state;

export function leaveRailway(): void {
  state = {};
}

export const hasPassengers = (): boolean => passenger_details_arr.length + Infant_details_arr.length > 0;

/** The next booking may be for other passengers, and must not be invoiced to the same company. */
export function forgetBooking(): void {
  state.BookingContact = undefined;
  state.GSTDetails = undefined;
  globalThis.passenger_details_arr = [];
  globalThis.Infant_details_arr = [];
}

declare global {
  var StationDetails: Partial<JourneySearch>;
  var SelectTrainDetails: Partial<ChosenTrain>;
  /** The day that was tapped: its places, its date and the name of the class. */
  var trainFareCick: { lStatus: string; lDate: string; lClass: string };
  var passenger_details_arr: Passenger[];
  var Infant_details_arr: Infant[];
}

belongsTo('customer', {
  globals: () => ({
    StationDetails: {},
    SelectTrainDetails: {},
    trainFareCick: { lStatus: '', lDate: '', lClass: '' },
    passenger_details_arr: [],
    Infant_details_arr: [],
  }),
  forget: leaveRailway,
});
