import { detailsViews } from './shared/details.ts';
import { paintRegistrations } from './shared/registrationList.ts';

export const { viewDetailsofBiller, backPressed } = detailsViews('AutoBillPayment_DashBoard');

export function AutoPayment_View_Shown(): void {
  paintRegistrations();
}
