import { wayBack } from '../../kit/views/wayBack';
import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import { ask } from '../../shell/question';
import { deletion } from './deletion';
import { readOlderAnswer, unavailable } from './olderBillers';
import { paintRegistrations } from './shared/registeredList';

export function load_ViewBiller(): void {
  fernlight.app.initSwipeMenu();
}

export function ViewBiller_Shown(): void {
  fernlight.app.appUtilitiesInit();
  paintRegistrations();
  endBusy();
}

export const deleteRegistered = deletion({
  service: 'DeleteBiller',
  confirmed: () => ask('', undefined, 'VYL-BP-DB'),
  request({ billeraccountid: billerAccountId }) {
    const { custId } = Qzr.custDetails;
    return { Biller: { userId: custId, customerId: custId, billerAccountId } };
  },
  read: readOlderAnswer,
  unclear: unavailable,
});

export const backPressed = wayBack({ screen: 'ManageBillers', search: false });
