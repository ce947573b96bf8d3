import { offerDebitAccounts } from '../../kit/accounts/chooser.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosen.ts';
import { callBank } from '../../shell/callBank.ts';
import { ownMobile } from '../../shell/identifiers.ts';
import { ask, tell } from '../../shell/question.ts';

const service = 'IMPSMMIDMaintenance';
const notProcessed = 'Failed to process the MMID maintenance request. Please try again later.';

export const backPressed = wayBack({ screen: 'ManageMMID' });

export async function SetMMIDAccount_Shown(): Promise<void> {
  await checkDefaultMMID();
}

/** The customer's default account, or the choice of one. */
async function checkDefaultMMID(): Promise<void> {
  const request = { Action: 'CHECK_DEFAULT', CustomerId: Qzr.custDetails.custId };
  const reply = await fetchFor('defaultFailed', async () => {
    const answer = await callBank(service, request, { paint: true, silent: true });
    if (['0', '1'].includes(answer?.status)) return answer;
    const text =
      'We are facing some technical difficulties in processing your request. Kindly try again later.';
    await tell('PLQ-NETWORKERROR', text);
    return undefined;
  });
  const account: string = reply.status === '0' ? reply.response.AccountNo : '';
  setText('defaultAccount', account);
  for (const id of ['defaultPanel', 'removeDefault']) showIf(Boolean(account), id);
  for (const id of ['chooseDefault', 'setDefault']) showIf(!account, id);
  if (!account) await offerDebitAccounts('FromAccRow', '', { refused: backPressed });
}

const changes = {
  ADD: {
    type: '0',
    question: 'Are you sure you want to set your default MMID account?',
    done: 'The default MMID account has been set successfully',
    account: () => chosenAccount('FromAccRow')?.AccountNo,
    next: backPressed,
  },
  REMOVE: {
    type: '1',
    question: 'Are you sure you want to remove your default MMID account?',
    done: 'Your default MMID account has been removed successfully.',
    account: () => document.getElementById('defaultAccount')!.textContent,
    next: checkDefaultMMID,
  },
};

export async function performMMIDMaintenance(operation: keyof typeof changes): Promise<void> {
  const { type, question, done, account, next } = changes[operation];
  if (!(await ask(question))) return;
  const [AccountID, MobileNumber] = [account(), ownMobile()];
  if (AccountID === undefined) {
    return tell('PLQ-ERROR', 'Unable to get account number,Please try again later.');
  }
  if (!AccountID) return tell('PLQ-ERROR', 'Account number is not available.');
  if (!MobileNumber) return tell('PLQ-ERROR', 'Mobile number is not available.');
  const request = { AccountID, MobileNumber, RequestType: type, CustomerId: Qzr.custDetails.custId };
  const hasLeft = watchScreen();
  const reply = await callBank(service, request, { paint: true, lost });
  if (!reply) return;
  const refusal = reasonOf(reply);
  if (refusal) await tell('PLQ-ERROR', refusal);
  else await tell('PLQ-INFORMATION', done);
  if (!hasLeft()) await (refusal ? backPressed : next)();
}

/** The bank may have made the change, so the screen shows the account that it has now. */
async function lost(): Promise<void> {
  await tell('QZR-ORDER-UNKNOWN', 'your default MMID account');
  await checkDefaultMMID();
}

interface Answer {
  status?: string;
  response?: { ErrorCode?: string; ErrorMessage?: string; ReplyText?: string };
}

/** Why the bank hasn't done it; the empty text when it has. */
export function reasonOf({ status, response = {} }: Answer): string {
  if (status !== '0') return notProcessed;
  const { ErrorCode = '', ErrorMessage = '', ReplyText } = response;
  if (['00', '0'].includes(ErrorCode) && ErrorMessage === 'SUCCESS') return '';
  if (ReplyText) return ReplyText;
  if (['FAILURE', 'TECHNICAL ERROR'].includes(ErrorMessage)) {
    return 'We are facing some technical difficulties. Please try again later.';
  }
  return ErrorMessage || notProcessed;
}
