/*
 * Orders a demat account linked to one of the customer's accounts and then leads to the partner's
 * page in the phone's browser. The accounts to choose from are handed over by whatever opened this
 * page. The order goes out only with the terms accepted and an account chosen, and its reference
 * numbers are noted before anything else can end the process.
 */
import { dematTerms } from '../../appconfig/bank/demat.ts';
import { orderDematAccount } from '../../bank/demat.ts';
import { offerNeededAccounts } from '../../kit/accounts/chooser.ts';
import { checkTerms, isTicked } from '../../kit/field/values.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { asText } from '../../runtime/values.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { reportTap } from '../../shell/analytics.ts';
import { leaveForBrowser, partnerQuestion } from '../../shell/partners/openPage.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { noteOrdered, payingAccounts, wantsAccount } from './shared/depository.ts';
import { dematOpening } from './shared/screens.ts';

export async function DematAccount_Shown(): Promise<void> {
  const accounts = payingAccounts(dematOpening.given());
  await offerNeededAccounts('FromAccRow', accounts, { refused: leave });
}

export function checkboxChange(): void {
  // Only ticking is checked at once. Unticking brings up nothing until the customer taps the
  // button.
  if (isTicked('chkDemat')) checkConsent();
}

const checkConsent = (): boolean => checkTerms('chkDemat', 'Please check the Terms & Conditions to continue');

/** The partner accepts savings and current accounts only. */
const kinds = ['SB', 'CA'];

export async function openDematAccount(): Promise<void> {
  reportTap('open_demat_account_button');
  const account = chosenAccount('FromAccRow');
  // The terms come first, so they are checked even if no account is chosen.
  if (!checkConsent() || !account) return;
  // The type is sent only if it is one that the partner accepts. An account with the Flg 'SB' adds
  // accountType 'SB'; with any other Flg, the spread of false adds nothing and accountNo goes
  // alone.
  const request = {
    accountNo: account.AccountNo,
    ...(kinds.includes(account.Flg) && { accountType: account.Flg }),
  };
  const order = await callBank(orderDematAccount, request, { keepRequestKey: true });
  if (!order) return;
  const { response: page } = order;
  const [posturl, enckey, url] = [page?.posturl, page?.enckey, page?.url].map(asText);
  // This stands before the check below, so that an order is noted even if its page can't be
  // opened. Missing numbers become empty texts.
  noteOrdered({ reqRefNo: page?.reqRefNo ?? '', transactionNo: page?.transactionNo ?? '' });
  // All three must be there, although only url is opened here.
  if (!posturl || !enckey || !url) {
    await tell('QZR-LOGIN-TECH');
    return;
  }
  if (!(await wantsAccount(order))) return;
  // The depository still has to ask the bank about the customer.
  await leaveForBrowser(url, { question: partnerQuestion(), stay: 12_000 });
}

export const openrdtermsandcondiDemat = (): void => showBankPage(dematTerms, 'Terms & Conditions');

const leave = (): void => leaveTo({ screen: 'DematMenu' });

export const backPressed = wayBack(leave);
