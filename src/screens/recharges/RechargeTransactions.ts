import { fillList, listFailed } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import type { PastRecharge } from './shared/record.ts';

export function load_RechargeTransactions(): void {
  void getRechargeTransaction();
}

export async function getRechargeTransaction(): Promise<void> {
  const request = { custid: Qzr.custDetails.custId, paymenttype: 'RECHARGE' };
  let recharges: PastRecharge[] | undefined;
  const reply = await callBank('MobileRechargeHistory', request, {
    noRecords: () => {
      recharges = [];
    },
  });
  if (reply) recharges = asList<PastRecharge>(reply.RechargeHistory);
  if (!recharges) {
    listFailed('pastRecharges');
    return;
  }
  fillList('pastRecharges', recharges);
}

export const backPressed = wayBack({ screen: 'FavoriteRecharges' });
