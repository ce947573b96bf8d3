import { offerDebitAccounts } from '../../kit/accounts/chooser.ts';
import { sendOnce } from '../../kit/authorise/sendOnce.ts';
import { showPostalAddress } from '../../kit/postalAddress/postalAddress.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { chosenAccount } from '../../shell/accounts/chosen.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';

const title = { title: 'Cheque Book Request' };
const event = 'request_cheque_book_submit';

/** The customer can mend what these say, and ask again. */
const mendable = ['CHQ_ERR_API_RESPONSE', 'CHQ_ERR_VALIDATION'];

/** A request is on its way: a second tap would order a second book. */
let isUnderWay = false;

const menu = { screen: 'ChequeBookServices' };
export const backPressed = wayBack(menu);

export async function ChequeBookRequest_Shown(): Promise<void> {
  void showPostalAddress();
  await offerDebitAccounts('selectAccount', '', { refused: () => leaveTo(menu) });
}

export async function chequeBookRequestCheckin(): Promise<void> {
  reportStep(event);
  const account = chosenAccount('selectAccount');
  if (!account || isUnderWay) return;
  isUnderWay = true;
  const hasLeft = watchScreen();
  const isSettled = await orderBook(account.AccountNo);
  isUnderWay = false;
  if (isSettled && !hasLeft()) leaveTo(menu);
}

/** Shows what the bank says to the order. Answers whether there is nothing more to do about it. */
async function orderBook(accountNumber: string): Promise<boolean> {
  const options = { callId: 'ChequeBookRequest', paint: true };
  const sent = await sendOnce('ChequeBookServiceImpl', { accountNumber }, options);
  if (!sent) return false;
  const { statusCode, status, errorCode, errorMessage } = sent.reply ?? {};
  if (statusCode === '0' && status === 'success') {
    const done =
      'Cheque book request has been successfully submitted. Upon processing, we will intimate the status via SMS.';
    await tell('PLQ-INFORMATION', errorMessage || done, title);
    return true;
  }
  if (mendable.includes(errorCode)) {
    if (errorMessage) await tell('PLQ-INFORMATION', errorMessage, title);
    else await tell('PLQ-ERROR', 'No information found for this cheque.', title);
    return false;
  }
  if (statusCode === '1' && status === 'failure') {
    await (errorMessage ? tell('PLQ-INFORMATION', errorMessage, title) : tell('QZR-LOGIN-TECH'));
  } else await tell('QZR-REQUEST-UNKNOWN', '', title);
  return true;
}
