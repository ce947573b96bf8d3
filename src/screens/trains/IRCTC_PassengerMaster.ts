import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openSavedPassengers } from './shared/savedPassengers.ts';

export const IRCTC_PassengerMaster = {
  AddNewPassenger(): void {
    reportTap('irctc_passenger_master_add');
    fernlight.util.launchScreen('IRCTC_AddNewPassenger', 9);
  },
  async EditPassengerDetails(): Promise<void> {
    reportTap('irctc_passenger_master_edit');
    await openSavedPassengers();
  },
};

export const backPressed = wayBack({ screen: 'IRCTC_Booking' });
