/*
 * Runs the electricity board's menu: it fills the list of saved billers, opens the form to pay or
 * to add, and pays or deletes a biller from the list. Payment and deletion begin with the record
 * behind the tapped element. A deletion asks first, sends the order, tells the outcome and then
 * opens the menu again.
 */
import { type BoardBiller, boardKind, removeBoardBiller } from '../../bank/electricityBoard.ts';
import { sendOrder, tellRefusal } from '../../kit/authorise/sendOnce.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { payees } from '../payees/shared/payees.ts';
import { boardBillers } from './shared/boardBillers.ts';
import { openBoardPayment } from './shared/electricity.ts';
import { consumerForm } from './shared/screens.ts';

const most = 10;

export async function showBoardBillers(): Promise<void> {
  // If renew gives nothing, fillList gets that instead of an empty array, which keeps a failed
  // request apart from a customer without billers.
  fillList('boardBillers', (await payees.renew()) && (await boardBillers()));
}

function report(step: string): void {
  reportTap(`tneb_${step}`);
}

export async function AddBiller(): Promise<void> {
  report('add_biller');
  // With 9 billers saved the form opens; with 10 it doesn't.
  if ((await boardBillers()).length >= most) {
    await tell('PLQ-INFORMATION', `You can add only maximum ${most} billers.`);
    return;
  }
  consumerForm.open({ isAddition: true });
}

export function quickPayTNEB(): void {
  report('quick_pay');
  consumerForm.open({ isAddition: false });
}

export function launchTNEBTransaction(): void {
  report('view_transactions');
  openScreen('TNEBTransactions');
}

export async function CallFetchBill(row: Element): Promise<void> {
  report('fetch');
  // For 12-North the hyphen is at 2 and the slice starts at 3, giving North. Without a hyphen
  // indexOf gives -1, the slice starts at 0 and the whole text is passed on.
  const { benaccno, branchname = '' } = recordOf<BoardBiller>(row);
  // The region's name follows its code.
  await openBoardPayment(benaccno, branchname.slice(branchname.indexOf('-') + 1));
}

export async function deleteBiller(control: Element): Promise<void> {
  report('delete');
  const { nickname } = recordOf<BoardBiller>(control);
  if (!(await ask(nickname, undefined, 'QZR-TNEB-REMOVE'))) return;
  const { custId: custid } = Qzr.custDetails;
  // No record ID is sent: customer, nickname and kind together name the biller.
  const request = { tbMbAllpayee: { custid, nickname, bentype: boardKind } } as const;
  // Also after a refusal: the biller may be gone already.
  const reopenMenu = () => openScreen('TNEBMenu');
  const answered = await sendOrder(removeBoardBiller, request, {
    kind: 'change',
    seenIn: ['your electricity billers', 'TNEBMenu'],
    afterFailure: reopenMenu,
  });
  if (!answered) return;
  if (answered.verdict === 'failure') await tellRefusal(answered);
  else await tell('PLQ-PAY-INFO-001', 'Selected Biller deleted successfully');
  reopenMenu();
}

export { showBoardBillers as load_TNEBMenu };
