import { fernlight } from '../../runtime/namespace.ts';
import type { AccountRecord } from '../../shell/accounts/record.ts';
import { tell } from '../../shell/question.ts';
import { verifiedUser } from './railwayUser.ts';
import { markVerified } from './shared/nickname.ts';
import type { GstDetails } from './shared/records.ts';
import { askRailway, thisApp } from './shared/service.ts';
import { type ChosenTrain, type Infant, type Passenger, railway, type VerifiedFare } from './shared/state.ts';

/** The whole booking, for which the railway names its price. The bank saves passengers who have a nickname. */
export interface FareRequest {
  FareVerificationReq: {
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
    /** Empty where the customer has no wish. */
    CoachNumber: string;
    ReservationChoice: string;
    PassengerDetails: Passenger[];
    InfantDetails: Infant[];
    GSTDetails: Partial<GstDetails>;
  };
}

export interface FareReply {
  Response: VerifiedFare;
  /** The accounts that may pay. */
  CASAAccountArray: AccountRecord[];
  clientTransactionId: string;
  RefundMsg: string;
  AgentServiceChrg: string;
}

/** Has the fare confirmed, and hands the booking on to be paid. */
export async function verifyFare(): Promise<void> {
  if (passenger_details_arr.length === 0) {
    await tell('PLQ-INFORMATION', 'Please add a passenger.');
    return;
  }
  const train = SelectTrainDetails as ChosenTrain;
  const { BookingContact, GSTDetails = {} } = railway();
  const request: FareRequest = {
    FareVerificationReq: {
      TrainNumber: train.TrainNo,
      JourneyDate: train.JourneyData,
      FromStation: train.FormStationCode,
      ToStation: train.ToStationCode,
      BoardingStation: train.BoardingStationCode,
      Class: train.Class,
      Quota: train.Quota,
      UserID: verifiedUser(),
      ...BookingContact!,
      PassengerDetails: passenger_details_arr,
      InfantDetails: Infant_details_arr,
      GSTDetails,
    },
  };
  const body = { ...request, ...thisApp() };
  const reply = await askRailway<FareReply>('IrctcVerifyFareDetails', body, {
    // The railway may not have liked the user id: another one can be tried.
    failed: () => markVerified('Enter_UserId', false),
  });
  if (!reply) return;
  Object.assign(railway(), {
    PassengerDetails: passenger_details_arr,
    CasaAccountDetails: reply.CASAAccountArray,
    TrainFundDetails: reply.Response,
    UserIDDetails: { userID: verifiedUser() },
    TrainDetailSConf: train,
    clientTransactionId: reply.clientTransactionId,
    RefundMsg: reply.RefundMsg,
    AgentServiceChrg: reply.AgentServiceChrg,
  });
  fernlight.util.launchScreen('IRCTC_AccountDetails', 10);
}
