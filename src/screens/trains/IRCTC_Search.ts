/*
 * Ties the parts of the train search together for the page: it fills the screen when shown,
 * resumes a booking that already has passengers, and leads from the details to the passengers. The
 * booking lives in the shared record that railway() returns. verifyCustomerDetails writes to it
 * after the checks have passed, and resumeBooking reads it to restore the screen. The exported
 * object gathers the operations of the other modules under one name.
 */
import { reportTap } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import {
  CheckboxValidateCoachID,
  CheckboxValidateGST,
  FareDetailToggle,
  fillDetails,
  GSTValidation,
  getBoardingStationDetails,
  paintJourney,
  retrieveStateCity,
  validateBookNow,
} from './bookingDetails.ts';
import { passengerOperations, showPassengers } from './bookingPassengers.ts';
import { confirmFare } from './fareCheck.ts';
import { askUserId, launchUserDetails, proceedButtonAction, takeUser, verifiedUser } from './railwayUser.ts';
import { views } from './searchViews.ts';
import { passengerForm } from './shared/passengerForm.ts';
import { fetchSavedPassengers } from './shared/savedPassengers.ts';
import { hasPassengers, railway } from './shared/state.ts';
import { paintTrains, Refreshcheck, SearchTrainBetStations, SearchTrainList } from './trainList.ts';

export const backPressed = views.back;

/**
 * Trains and details are painted in every case. Resuming comes last because it builds on them and
 * then moves to a later view.
 */
export function IRCTC_Search_Shown(): void {
  paintTrains();
  fillDetails();
  if (hasPassengers()) resumeBooking();
}

/** A customer who comes back from the payment, or from where a link led, finds the booking as they left it. */
function resumeBooking(): void {
  paintJourney();
  takeUser(railway().UserIDDetails?.userID);
  views.show('details');
  showPassengers();
}

/** Moves on from the details of the booking to its passengers. */
async function verifyCustomerDetails(): Promise<void> {
  reportTap('irctc_book_proceed');
  const contact = validateBookNow();
  // Runs even if the contact details were refused, so that one tap reports the mistakes in both
  // groups. The results are judged afterwards.
  const gst = await GSTValidation();
  if (!contact) return;
  if (!verifiedUser()) {
    await tell('PLQ-INFORMATION', 'Please verify the IRCTC user ID');
    return;
  }
  // No wish for an invoice gives an empty record, which is truthy and passes; undefined means that
  // the customer has been told of a mistake.
  if (!gst) return;
  // Nothing is stored before this point, so a refused tap leaves the shared booking as it was.
  railway().BookingContact = contact;
  railway().GSTDetails = gst;
  railway().UserIDDetails = { userID: verifiedUser() };
  // Awaited, so that the fetch has ended before the passengers are shown.
  await fetchSavedPassengers({ silent: true });
  showPassengers();
}

/**
 * The spreads come last: an operation in them with the name of one listed above would replace it.
 */
export const IRCTC_Search = {
  Refreshcheck,
  SearchTrainBetStations,
  SearchTrainList,
  launchUserDetails,
  askUserId,
  proceedButtonAction,
  getBoardingStationDetails,
  FareDetailToggle,
  CheckboxValidateCoachID,
  CheckboxValidateGST,
  retrieveStateCity,
  verifyCustomerDetails,
  confirmFare,
  ...passengerForm,
  ...passengerOperations,
};
