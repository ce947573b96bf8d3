import { orderChequeBook } from '../../bank/cheques.ts';
import { offerDebitAccounts } from '../../kit/accounts/chooser.ts';
import { readOutcome } from '../../kit/authorise/outcome.ts';
import { sendOnce } from '../../kit/authorise/sendOnce.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { reportStep } from '../../shell/analytics.ts';
import { finishPage } from '../../shell/navigation/way.ts';
import { tell } from '../../shell/question.ts';

const title = { title: 'Cheque Book Request' };
const event = 'request_cheque_book_submit';

/** After these errors, the customer can correct the request and send it again. */
const mendable = ['CHQ_ERR_API_RESPONSE', 'CHQ_ERR_VALIDATION'];

const menu: WayOut = { screen: 'ChequeBookServices' };
export const backPressed = wayBack(menu);

export async function load_ChequeBookRequest(): Promise<void> {
  await offerDebitAccounts('selectAccount', { refused: () => leaveTo(menu) });
}

export async function chequeBookRequestCheckin(): Promise<void> {
  reportStep(event);
  const account = chosenAccount('selectAccount');
  if (!account) return;
  const hasLeft = watchScreen();
  const isSettled = await orderBook(account.AccountNo, hasLeft);
  if (isSettled && !hasLeft()) leaveTo(menu);
}

/**
 * Orders the book and shows the bank's answer. Returns whether nothing is left to do here. This is no `orderFlow`: no
 * screen shows ordered cheque books, so it couldn't say where to look if the answer is lost.
 */
async function orderBook(accountNumber: string, hasLeft: () => boolean): Promise<boolean> {
  const { says, ...service } = orderChequeBook;
  const sent = await sendOnce(service, { accountNumber });
  if (!sent) return false;
  const { verdict, reason, errorCode = '' } = readOutcome(sent.reply, { says }) ?? {};
  if (verdict !== 'success' && mendable.includes(errorCode)) {
    if (reason) await tell('PLQ-INFORMATION', reason, title);
    else await tell('PLQ-ERROR', 'No information found for this cheque.', title);
    return false;
  }
  // A customer who opens a notification instead of this message must not return to a form that orders another book.
  if (!hasLeft()) finishPage();
  if (verdict === 'success') {
    const done =
      'Cheque book request has been successfully submitted. Upon processing, we will intimate the status via SMS.';
    await tell('PLQ-INFORMATION', reason || done, title);
    return true;
  }
  if (verdict === 'failure') {
    await (reason ? tell('PLQ-INFORMATION', reason, title) : tell('QZR-LOGIN-TECH'));
  } else await tell('QZR-REQUEST-UNKNOWN', '', title);
  return true;
}
