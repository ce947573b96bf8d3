import { listRecharges, type PastRecharge } from '../../bank/recharges.ts';
import { fillList } from '../../kit/list/list.ts';
import { payVerb } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fetchRecords } from '../../shell/requests/fetchRecords.ts';

export type ShownRecharge = ReturnType<typeof shownRecharge>;

const shownRecharge = ({ rechargeUrnNo, account_number, ...recharge }: PastRecharge) => ({
  ...recharge,
  reference: rechargeUrnNo ? `Reference number ${rechargeUrnNo}` : '',
  account: account_number ? `${payVerb(recharge.payment_status)} from ${account_number}` : '',
});

export async function getRechargeTransaction(): Promise<void> {
  const request = { custid: Qzr.custDetails.custId, paymenttype: 'RECHARGE' } as const;
  const reply = await fetchRecords(listRecharges, request);
  fillList('pastRecharges', reply && (reply.RechargeHistory ?? []).map(shownRecharge));
}

export { getRechargeTransaction as load_RechargeTransactions };

export const backPressed = wayBack({}, { always: true });
