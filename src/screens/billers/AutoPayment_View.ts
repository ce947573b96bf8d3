import { detailsViews } from './shared/details.ts';

export const { viewDetailsofBiller, backPressed } = detailsViews('AutoBillPayment_DashBoard');

export {
  showAutomatic as AutoPayment_View_Shown,
  showAutomatic as showRegistered,
} from './shared/registrationList.ts';
