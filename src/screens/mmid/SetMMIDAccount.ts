import { changeDefaultAccount, fetchDefaultAccount } from '../../bank/mmid.ts';
import { offerDebitAccounts } from '../../kit/accounts/chooser.ts';
import { sendOrder, tellRefusal } from '../../kit/authorise/sendOnce.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { ownMobile } from '../../shell/requests/identifiers.ts';

export const backPressed = wayBack({ screen: 'ManageMMID' });

/** Shows the customer's default account, or lets them select one. */
async function checkDefaultMMID(): Promise<true> {
  const request = { Action: 'CHECK_DEFAULT' as const, CustomerId: Qzr.custDetails.custId };
  const reply = await callBank(fetchDefaultAccount, request, { afterFailure: backPressed });
  if (!reply) return true;
  const { status, response } = reply;
  const account = (status === '0' && response?.AccountNo) || '';
  setText('defaultAccount', account);
  showIf(Boolean(account), 'defaultPanel', 'removeDefault');
  showIf(!account, 'chooseDefault', 'setDefault');
  if (!account) await offerDebitAccounts('FromAccRow', { refused: backPressed });
  return true;
}

const changes = {
  ADD: {
    type: '0' as const,
    question: 'Are you sure you want to set your default MMID account?',
    done: 'The default MMID account has been set successfully',
    account: () => chosenAccount('FromAccRow')?.AccountNo,
    next: backPressed,
  },
  REMOVE: {
    type: '1' as const,
    question: 'Are you sure you want to remove your default MMID account?',
    done: 'Your default MMID account has been removed successfully.',
    account: () => document.getElementById('defaultAccount')!.textContent,
    next: checkDefaultMMID,
  },
};

export async function performMMIDMaintenance(operation: keyof typeof changes): Promise<void> {
  const { type, question, done, account, next } = changes[operation];
  if (!(await ask(question))) return;
  const AccountID = account();
  const MobileNumber = ownMobile();
  if (AccountID === undefined) {
    return tell('PLQ-ERROR', 'Unable to get account number,Please try again later.');
  }
  if (!AccountID) return tell('PLQ-ERROR', 'Account number is not available.');
  if (!MobileNumber) return tell('PLQ-ERROR', 'Mobile number is not available.');
  const request = { AccountID, MobileNumber, RequestType: type, CustomerId: Qzr.custDetails.custId };
  const answered = await sendOrder(changeDefaultAccount, request, {
    kind: 'change',
    // The bank may have made the change, so the screen fetches the current account.
    seenIn: ['your default MMID account', checkDefaultMMID],
  });
  if (!answered) return;
  const isRefused = answered.verdict === 'failure';
  await (isRefused ? tellRefusal(answered) : tell('PLQ-INFORMATION', done));
  await (isRefused ? backPressed : next)();
}

export { checkDefaultMMID as load_SetMMIDAccount };
