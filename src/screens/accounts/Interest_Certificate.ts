/*
 * Fetches an interest certificate for a financial year, shows it deposit by deposit and saves it
 * as a PDF. The preceding screen hands over the years and the date parts, and says whether the
 * customer may choose. With a choice, the year view comes first and its button starts the request;
 * without one, the first year is filled in and requested at once. The answer is kept in the module
 * for the download, so a certificate must have been fetched before that runs.
 */
import type { BankFile } from '../../bank/answers.ts';
import { type DepositInterest, fetchCertificate } from '../../bank/certificates.ts';
import { offerAccounts } from '../../kit/accounts/chooser.ts';
import { fillField, fillSelect } from '../../kit/field/values.ts';
import { paintRows, withUnit } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { parseDate, writeDate } from '../../runtime/formats/dates.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { markField } from '../../runtime/validation/marks.ts';
import { type AccountFace, chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { notAllowed } from '../../shell/accounts/debit.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { saveAndOpen } from '../../shell/documents/bankFiles.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { interestCertificate } from './shared/screens.ts';

/**
 * Read once as the module loads; the years, the date parts and the right to choose stay the same
 * for the whole visit.
 */
const offered = interestCertificate.given();
const hasChoice = offered.paramvalue === 'Y';
/** The whole certificate, with all deposits. */
let file: BankFile;

/**
 * Back from the certificate leads to the year view if the customer chose there, and otherwise
 * leaves the screen, since that view was passed over.
 */
const views = defineViews(
  { year: {}, certificate: { back: (): void => (hasChoice ? views.show('year') : leaveTo()) } },
  { always: true },
);
export const backPressed = views.back;

export function Interest_Certificate_Shown(): void {
  // Records without a year are dropped, so the list gets no blank options.
  const years = offered.response.flatMap(({ Financial_Year: year }) => year || []);
  fillSelect('Yearval', years);
  if (hasChoice) return;
  // The year goes into the field first because ClickOfSubmit reads it from there, just as it does
  // after a tap.
  fillField('Yearval', years[0]);
  void ClickOfSubmit();
}

export async function ClickOfSubmit(): Promise<void> {
  const year = typedIn('Yearval');
  markField(document.getElementById('Yearval'), !year);
  if (!year) {
    await tell('PLQ-ERROR', 'Please select Financial Year');
    return;
  }
  const range = rangeOf(year);
  const certificate = (await callBank(fetchCertificate, range))?.FinalResponse;
  if (!certificate) return;
  // Kept whole for the download; the cards below use just its deposit details.
  file = certificate;
  const deposits = certificate.ESTCertificateResponse?.Response?.TDSCertificateDetails ?? [];
  // Stops before the view changes, so an empty certificate is never shown and its download button
  // stays out of reach.
  if (deposits.length === 0) {
    await tell(...notAllowed('No deposits in this year'));
    return;
  }
  views.show('certificate');
  // The bank's own fields are kept next to the names the chooser uses, so the chosen card can be
  // painted as a deposit without looking it up again.
  const cards = deposits.map((deposit) => ({
    ...deposit,
    Label: deposit.AcctBranch,
    AccountNo: deposit.AcctNoDepNo,
    BalanceAvail: deposit.PrincAmt,
  }));
  const changed = (deposit: AccountFace & DepositInterest) => paintDeposit(range, deposit);
  offerAccounts('FromAccRow', cards, { changed });
  // Paints the summary for the deposit that is chosen at the start. The accounts must have been
  // offered before this, or there would be no chosen one to read.
  changed(chosenAccount<AccountFace & DepositInterest>('FromAccRow')!);
}

/**
 * Both dates are text. The same pair goes to the bank and into the "Period" row, so the page names
 * exactly the period that was asked for.
 */
interface Range {
  FromDate: string;
  ToDate: string;
}

/**
 * Completes the day and month parts from the bank with the two halves of the year. If the parts
 * are "01/04/" and "31/03/", the year "2023-2024" gives 01/04/2023 to 31/03/2024.
 */
function rangeOf(year: string): Range {
  const [first, second] = year.split('-');
  const end = offered.ToDate + second;
  const today = bankNow();
  // The bank certifies the current year up to today.
  const lastDay = parseDate(end, 'dd/MM/yyyy');
  // The end moves to today only if the customer had a choice of years and the year's last day is
  // still ahead. An end date that can't be parsed is sent as it is.
  const isRunning = hasChoice && lastDay !== null && today < lastDay;
  return { FromDate: offered.FromDate + first, ToDate: isRunning ? writeDate(today, 'dd/MM/yyyy') : end };
}

function paintDeposit({ FromDate, ToDate }: Range, deposit: DepositInterest): void {
  paintRows('depositInterest', [
    ['Period', `${momentText(FromDate)} to ${momentText(ToDate)}`],
    ['Principal', rupees(deposit.PrincAmt)],
    ['Interest paid', rupees(deposit.IntAmt)],
    ['Earned, not yet paid', rupees(deposit.AccrAmt)],
    ['Tax deducted', rupees(deposit.TaxAmt)],
    ['Tax rate', withUnit(deposit.BaseRatTDS, '%')],
  ]);
}

export async function download_Interest_Certificate(): Promise<void> {
  await saveAndOpen(file, 'pdf');
}
