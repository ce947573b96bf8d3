import type { RequestOf } from '../../bank/service.ts';
import { changeDailyLimit } from '../../bank/transferLimits.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { reportTap } from '../../shell/analytics.ts';
import type { LimitChange } from './shared/screens.ts';

/** The bank only accepts whole rupees. */
function wholeRupees(amount: string): string {
  return withoutCommas(amount).split('.')[0];
}

/** Only a lower limit is confirmed with the MPIN. */
function requestFor(
  { type, from, to }: LimitChange,
  AuthType: 'mPIN' | 'IB' | 'AC' | 'DC',
  PinNo?: string,
): RequestOf<typeof changeDailyLimit> {
  reportTap('transfer_limit_success');
  const isLower = AuthType === 'mPIN';
  return {
    ChangeTransferLimit: {
      // The service reads the members in their order.
      Request: {
        InterfaceId: isLower ? 'DecreaseLimit' : 'IncreaseLimit',
        CustomerId: Qzr.custDetails.custId,
        CurrentLimit: wholeRupees(from),
        NewLimit: wholeRupees(to),
        TxnType: type,
        AuthType,
        PinNo,
        LimitType: isLower ? 'D' : 'I',
        Channel: 'MOBILE',
      },
    },
  };
}

export const seenInLimits: SeenIn = ['your transfer limits', 'ChangeTransferLimit'];

const order = {
  kind: 'change',
  seenIn: seenInLimits,
  done: 'You have updated your new special daily limit.',
} as const;

/** Has the bank lower a limit, for which the MPIN is enough. Returns false after telling the customer why it didn't. */
export async function lowerLimit(change: LimitChange): Promise<boolean> {
  const request = (mpin: string) => requestFor(change, 'mPIN', mpin);
  return (await orderAtOnce({ ...changeDailyLimit, proof: 'mpin' }, request, order)) !== undefined;
}

/** The same for a higher limit, which needs another proof. */
export async function raiseLimit(change: LimitChange, AuthType: 'IB' | 'AC' | 'DC'): Promise<boolean> {
  const done = AuthType === 'DC' ? 'Changes updated successfully.' : order.done;
  return (
    (await orderAtOnce(changeDailyLimit, requestFor(change, AuthType), { ...order, done })) !== undefined
  );
}
