import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import { openSavedPassengers } from './shared/savedPassengers';

export function IRCTC_PassengerMaster_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
}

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

export const backPressed = wayBack({ screen: 'IRCTC_Booking', search: false });
