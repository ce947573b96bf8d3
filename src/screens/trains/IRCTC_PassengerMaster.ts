import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';
import { openSavedPassengers } from './shared/savedPassengers.ts';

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
