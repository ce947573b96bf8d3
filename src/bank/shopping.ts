import { meant, statuses, technical } from './answers.ts';
import { type PaymentAnswer, readClearlyPaid } from './paid.ts';
import type { OrderService, Service } from './service.ts';

/** Vouches for the customer, so that the shopping portal needs no login. */
export const loginToPortal: Service<
  { tapzoSlogin: { mobNo: string; deviceId: string; devicetype: string } },
  { status?: string; token: string; error?: string }
> = {
  name: 'TapzoLoginServiceCustom',
  callId: 'TapzoSeamlessLogin',
  says: ({ status, error }) => ({
    verdict: meant(status, statuses),
    notice: error ? ['PLQ-INFORMATION', error] : technical,
  }),
};

/** Pays an order of the portal, which has a name for each of its categories. The portal acts on the bank's answer. */
export const payPortalOrder = (
  category: string,
): OrderService<
  { FromAcc: string; FromAccType: string; PaymentAmt: string; transactionId: string },
  PaymentAnswer
> => ({
  name: 'ThreeFactorAuth_Nuclei',
  changes: [],
  alias: `TAPZO_PAYMENTS_${category.toUpperCase()}`,
  // The portal knows only paid and not paid.
  says: readClearlyPaid,
});
