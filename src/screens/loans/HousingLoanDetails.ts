/*
 * Offers the loans that a certificate can be had for, and asks the bank to mail one for the chosen
 * account and year. Loading fills the types of loan and the years, and keeps the bank's reply in
 * the module, since the accounts can only be listed once a type is selected. The request is sent
 * only after all three fields have passed their rules.
 */
import { fetchFinancialYears } from '../../bank/accounts.ts';
import { fetchCertifiedLoans, type LoanCategory, mailCertificate } from '../../bank/loans.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { clearFields, fillSelect } from '../../kit/field/values.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { asText } from '../../runtime/values.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openHome } from '../../shell/navigation/page.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';

const back: WayOut = { screen: 'Requests' };

/** The accounts of each type of loan. */
let offered: LoanCategory = {};

/**
 * Splitting an empty text gives one empty name, so empty names are dropped: "A,,B" gives A and B,
 * while "" or a missing entry gives an empty list.
 */
const split = (names = ''): string[] => names.split(',').filter(Boolean);

/**
 * The records of the reply are merged in reverse, so that the earliest one wins if a key occurs
 * twice: "A,B" in the first record beats "C" in the second.
 */
export async function load_HousingLoanDetails(): Promise<void> {
  const { data, plugin } = fernlight;
  const request = { AppId: plugin.appId(), AppVersion: plugin.getAppversion(), OsType: data.devicetype };
  const options = { afterFailure: () => leaveTo(back) };
  const reply = await callBank(fetchCertifiedLoans, request, options);
  if (!reply) return;
  // Its parts may come in several records.
  offered = Object.fromEntries([...reply.Response.LoanCategory].reverse().flatMap(Object.entries));
  if (!offered.Category) {
    const text = 'No eligible loan account found. Loan certificate is applicable only for housing loan.';
    await tell('PLQ-ERROR', text, { title: 'Housing Loan' });
    leaveTo(back);
    return;
  }
  fillSelect('loan_typ', split(offered.Category));
  const person = { custId: Qzr.custDetails.userId, appVersion: plugin.getAppversion() };
  const years = await fetchFor('yearsFailed', () => callBank(fetchFinancialYears, person));
  fillSelect('fin_year', years.FinancialYearDetails.filter(Boolean));
}

/** Another type of loan has other accounts. */
export function selectType(): void {
  fillSelect('loanType__accnu', split(offered[typedIn('loan_typ')]));
  // The year goes too, so that after a change of type both fields have to be selected again.
  clearFields('loanType__accnu', 'fin_year');
}

export async function housingLoanCertificateDtls(): Promise<void> {
  reportTap('requests_loan_interest_submit');
  const chosen = readFields({
    account: ['loanType__accnu', [Boolean, 'Please select a Loan Account.']],
    type: ['loan_typ', [Boolean, 'Please select a Loan Type.']],
    year: ['fin_year', [Boolean, 'Please select a Financial Year.']],
  });
  if (!chosen) return;
  const reply = await callBank(mailCertificate, {
    appId: 'QZRLogin',
    custId: Qzr.custDetails.userId,
    appVersion: fernlight.plugin.getAppversion(),
    financialYear: chosen.year,
    accountNumber: chosen.account,
  });
  if (!reply) return;
  const { response: answer } = reply;
  const title = { title: chosen.type };
  // The answer is either a plain text or a record. In a record, the error message counts only if
  // the response has no text.
  const said = typeof answer === 'object' ? asText(answer.Response) || answer.ErrorMessage : answer;
  if (!said) {
    await tell('PLQ-ERROR', 'No information found for this account.', title);
    return;
  }
  const mailed = 'Housing Loan Certificate has been mailed to registered mail id';
  await tell('PLQ-INFORMATION', answer === 'Mail Sent' ? mailed : said, title);
  openHome();
}

export const backPressed = wayBack(back);
