import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { hundredths, plainAmount } from '../../shell/moneySums.ts';
import { tell } from '../../shell/question.ts';
import { announceExit } from '../../shell/way.ts';
import { hasPin } from './shared/accounts.ts';
import { openUpiHome } from './shared/navigation.ts';
import { approveRequest } from './shared/payments.ts';
import { approval } from './shared/screens.ts';

// The list still has the request until the bank has answered.
announceExit({ screen: 'UPI_Menu' });

export function UPICollectMoneyApprove_Shown(): void {
  const { request } = approval.given() ?? {};
  if (!request) return;
  const { PAYEENAME, PAYEEADDR, PAYERADDR, EXIPRYDATETIME, MINAMOUNT } = request;
  paintRows('requestRows', [
    ['Pay to', PAYEENAME],
    ['UPI ID', PAYEEADDR],
    ['Pay from', PAYERADDR],
    ['Valid until', momentText(EXIPRYDATETIME)],
    ['Amount', rupees(MINAMOUNT), { total: true }],
  ]);
}

export async function approve(): Promise<void> {
  const { request, account } = approval.given() ?? {};
  if (!request) return;
  if (!account || !hasPin(account)) {
    await tell(
      'PLQ-ERROR-001',
      "You can't pay from this UPI ID. Please link its account and set a UPI PIN first.",
    );
    return;
  }
  const { TRANSACTIONID: id, PAYEEADDR: address, PAYEENAME: name, MINAMOUNT } = request;
  const amount = plainAmount(hundredths(MINAMOUNT));
  const paid = await approveRequest({ id, account, payee: { address, name }, amount });
  if (!paid) return;
  if (paid.verdict === 'success') await tell('PLQ-INFORMATION', 'Transfer successfully! ');
  else if (paid.verdict === 'failure') await tell('PLQ-ERROR-001', paid.reason);
  else await tell('QZR-ORDER-PENDING', '');
  openUpiHome();
}

export const backPressed = wayBack({ screen: 'UPIFundRequestDetails' });
