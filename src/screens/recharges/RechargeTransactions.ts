import { listRecharges, type PastRecharge } from '../../bank/recharges.ts';
import { fillList, listFailed } from '../../kit/list/list.ts';
import { payVerb } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fetchRecords } from '../../shell/fetchRecords.ts';

export type ShownRecharge = PastRecharge & { reference: string; account: string };

export async function getRechargeTransaction(): Promise<void> {
  const request = { custid: Qzr.custDetails.custId, paymenttype: 'RECHARGE' } as const;
  const reply = await fetchRecords(listRecharges, request);
  if (!reply) {
    listFailed('pastRecharges');
    return;
  }
  fillList<ShownRecharge>(
    'pastRecharges',
    (reply.RechargeHistory ?? []).map(({ rechargeUrnNo, account_number, ...recharge }) => ({
      ...recharge,
      reference: rechargeUrnNo ? `Reference number ${rechargeUrnNo}` : '',
      account: account_number ? `${payVerb(recharge.payment_status)} from ${account_number}` : '',
    })),
  );
}

export { getRechargeTransaction as load_RechargeTransactions };

export const backPressed = wayBack({}, { always: true });
