import { fernlight } from '../../runtime/namespace';
import { endBusy } from '../../shell/busy';
import { detailsViews } from './shared/details';
import { paintRegistrations } from './shared/registeredList';

export const { viewDetailsofBiller, backPressed } = detailsViews('AutoBillPayment_DashBoard');

export function AutoPayment_View_Shown(): void {
  fernlight.app.appUtilitiesInit();
  paintRegistrations();
  endBusy();
}
