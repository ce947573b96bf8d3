import { listRecharges, type PastRecharge } from '../../bank/recharges.ts';
import { fillList, listFailed } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { callBank } from '../../shell/callBank.ts';

export function load_RechargeTransactions(): void {
  void getRechargeTransaction();
}

export async function getRechargeTransaction(): Promise<void> {
  const request = { custid: Qzr.custDetails.custId, paymenttype: 'RECHARGE' } as const;
  let recharges: PastRecharge[] | undefined;
  const reply = await callBank(listRecharges, request, {
    noRecords: () => {
      recharges = [];
    },
  });
  if (reply) recharges = reply.RechargeHistory ?? [];
  if (!recharges) {
    listFailed('pastRecharges');
    return;
  }
  fillList(
    'pastRecharges',
    recharges.map(({ rechargeUrnNo, account_number, ...recharge }) => ({
      ...recharge,
      reference: rechargeUrnNo ? `Reference number ${rechargeUrnNo}` : '',
      account: account_number ? `Paid from ${account_number}` : '',
    })),
  );
}

export const backPressed = wayBack({}, { always: true });
