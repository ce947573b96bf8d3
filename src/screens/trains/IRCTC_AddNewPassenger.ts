/*
 * Adds a passenger to the customer's saved ones, using the shared passenger form. Saving and going
 * back lead to the same list.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { tell } from '../../shell/question.ts';
import { fillPassenger, offerChoices, passengerForm, readPassenger } from './shared/passengerForm.ts';
import { savePassenger } from './shared/savedPassengers.ts';

const way: WayOut = { screen: 'IRCTC_PassengerMaster' };
export const backPressed = wayBack(way);

export function IRCTC_AddNewPassenger_Shown(): void {
  offerChoices();
  fillPassenger();
}

async function InsertPassengerMaster(): Promise<void> {
  const passenger = await readPassenger({ needsNickname: true });
  // A passenger who isn't read completely is never sent for saving. If saving fails, the customer
  // stays on the form with the entries.
  if (!passenger || !(await savePassenger(passenger))) return;
  await tell('PLQ-INFORMATION', 'Passenger Details Added Successfully');
  leaveTo(way);
}

export const IRCTC_AddNewPassenger = { ...passengerForm, InsertPassengerMaster };
