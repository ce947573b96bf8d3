/*
 * Lists the autopay billers and shows their details, without changing anything.
 */
import { detailsViews } from './shared/details.ts';

export const { viewDetailsofBiller, backPressed } = detailsViews('AutoBillPayment_DashBoard');

export {
  showAutomatic as load_AutoPayment_View,
  showAutomatic as showRegistered,
} from './shared/registrationList.ts';
