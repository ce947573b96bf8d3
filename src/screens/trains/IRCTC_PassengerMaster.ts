import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { openSavedPassengers } from './shared/savedPassengers.ts';

const report = (event: string) => fernlight.app.common.setGACustEvntScr(event, `${event}_click`);

export const IRCTC_PassengerMaster = {
  AddNewPassenger(): void {
    report('irctc_passenger_master_add');
    fernlight.util.launchScreen('IRCTC_AddNewPassenger', 10);
  },
  async EditPassengerDetails(): Promise<void> {
    report('irctc_passenger_master_edit');
    await openSavedPassengers();
  },
};

export const backPressed = wayBack({ screen: 'IRCTC_Booking' });
