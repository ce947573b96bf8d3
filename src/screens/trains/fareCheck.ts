/*
 * Sends the chosen train, the travellers and the contact details to have the fare verified, and
 * opens the payment screen if that succeeds. The input comes from globals and from the railway
 * state that earlier steps have filled, and the reply goes into that same state.
 */
import { verifyFare } from '../../bank/trains.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { verifiedUser } from './railwayUser.ts';
import { markVerified } from './shared/nickname.ts';
import { type ChosenTrain, railway } from './shared/state.ts';
import { thisApp } from './shared/thisApp.ts';

/** Has the railway confirm the fare, then opens the payment. */
export async function confirmFare(): Promise<void> {
  // Only the adults are counted, so a booking with infants alone stops here too.
  if (passenger_details_arr.length === 0) {
    await tell('PLQ-INFORMATION', 'Please add a passenger.');
    return;
  }
  const train = SelectTrainDetails as ChosenTrain;
  // The contact must have been set by an earlier step. GST details are optional and go out as an
  // empty object if there are none.
  const { BookingContact, GSTDetails = {} } = railway();
  const request = {
    ...thisApp(),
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
  const reply = await callBank(verifyFare, request, {
    // The railway may have refused the user ID, so the customer can try another.
    afterFailure: () => markVerified('Enter_UserId', false),
  });
  if (!reply) return;
  // Stored before the payment screen opens, so that the values are already in the state by then.
  const state = railway();
  state.TrainFundDetails = reply.Response;
  state.TrainDetailSConf = train;
  state.clientTransactionId = reply.clientTransactionId;
  state.AgentServiceChrg = reply.AgentServiceChrg;
  openScreen('IRCTC_AccountDetails');
}
