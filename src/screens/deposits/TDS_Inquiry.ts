/*
 * Shows the tax deducted from deposit interest for one financial year. The parameters kept for the
 * screen say whether there is a choice of years: if so, submitTdsInquiry asks the bank for the
 * chosen one; if not, the figures already sent are shown at once. Both ways end in showDetails,
 * which paints the rows and switches the view.
 */
import { fetchTax, type TaxDetails, type TaxYears } from '../../bank/tax.ts';
import { fillSelect } from '../../kit/field/values.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { markField } from '../../runtime/validation/marks.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { taxInquiry } from './shared/screens.ts';

const {
  response = [],
  FinancialYear,
  CurrentFinYear,
  paramvalue,
  Note,
}: Partial<TaxYears> = taxInquiry.given() ?? {};
/** Otherwise the bank has sent its only year. */
const hasChoice = paramvalue === 'Y';

/**
 * Without a choice the list of years is never filled, so going back from the details mustn't lead
 * there.
 */
const views = defineViews(
  {
    year: {},
    details: { back: hasChoice ? 'year' : {} },
  },
  { always: true },
);
export const backPressed = views.back;

export function load_TDS_Inquiry(): void {
  hide('yearFooter');
}

export function TDS_Inquiry_Shown(): void {
  if (hasChoice) {
    // An entry without a year turns into an empty array, which flatMap drops, so the list gets no
    // option for it.
    fillSelect(
      'Yearval',
      response.flatMap(({ Financial_Year: year }) => year || []),
    );
  } else showDetails(response[0] ?? {}, FinancialYear, true);
}

async function submitTdsInquiry(): Promise<void> {
  const year = typedIn('Yearval');
  // Runs for a filled field too, with false, so a mark from an earlier attempt doesn't stay.
  markField(document.getElementById('Yearval'), !year);
  if (!year) {
    await tell('PLQ-ERROR', 'Please select Financial Year');
    return;
  }
  const request = { TDSInquiryReq: { FinancialYear: year } };
  const answer = await callBank(fetchTax, request);
  if (answer) showDetails(answer.response, answer.FinancialYear, year === CurrentFinYear);
}

export const TDS_Inquiry = { submitTdsInquiry, chooseYear: () => show('yearFooter') };

/** A forecast exists only for the current year. */
function showDetails(details: TaxDetails, year: string | undefined, isRunning: boolean): void {
  const rows: Exclude<Row, false>[] = [
    ['Financial year', year],
    ['Projected income', isRunning && rupees(details.projectedIncome)],
    ['Tax deducted', rupees(details.totalTaxDeducted)],
    ['Interest earned on deposits', rupees(details.totalInterestEarned)],
    ['Tax refunded', rupees(details.taxRefunded)],
    ['Interest exempt from TDS', rupees(details.waivedInterest)],
    ['Interest earned on savings', rupees(details.savingsInterestEarned)],
    ['As of', isRunning && momentText(details.exectime)],
    ['Note', Note, { letter: true }],
  ];
  // Rows whose value is false, undefined or empty are dropped, so a past year shows neither
  // projected income nor "As of". The row type leaves out false so that a row can be taken apart
  // here.
  paintRows(
    'taxRows',
    rows.filter(([, value]) => value),
  );
  views.show('details');
}
