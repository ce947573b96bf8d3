/*
 * Reports each tap on the menu of saved passengers before it moves on, to the form for a new one
 * or to the saved list, and sends the back button to IRCTC_Booking.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { openSavedPassengers } from './shared/savedPassengers.ts';

export const IRCTC_PassengerMaster = {
  AddNewPassenger(): void {
    reportTap('irctc_passenger_master_add');
    openScreen('IRCTC_AddNewPassenger');
  },
  async EditPassengerDetails(): Promise<void> {
    reportTap('irctc_passenger_master_edit');
    await openSavedPassengers();
  },
};

export const backPressed = wayBack({ screen: 'IRCTC_Booking' });
