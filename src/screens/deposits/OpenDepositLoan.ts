/*
 * Opens a loan against a deposit in two stages. First eDLDrawingPowerCalc asks the bank what the
 * chosen deposit allows and keeps the answer in `offer`. Then readForm checks the amount against
 * it and copies it into the draft, fetchTerms has the bank check the loan and brings its terms,
 * and after confirmation and agreement openLoan is ordered. forgetOffer drops the answer, and no
 * form can be read until a new one has been fetched.
 */
import { checkLoan, fetchDrawingPower, openLoan } from '../../bank/depositLoans.ts';
import { clearFields } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows, withUnit } from '../../kit/rows/rows.ts';
import { hasNoFraction, isAmount, isAtLeast, isAtMost, isPositive } from '../../kit/rules/amountRules.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { writeText } from '../../runtime/page/cleanMarkup.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { asReceived } from '../../runtime/server/usualForms.ts';
import { asText } from '../../runtime/values.ts';
import { rupees, unsigned } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { chosenPair, offerPair, type Pair } from './shared/accountPair.ts';
import { showFetched } from './shared/fetchFirst.ts';
import { agreeToLoanTerms, exit, loanRemarks, loanRules, payable, pledged } from './shared/loan.ts';
import { newLoan } from './shared/screens.ts';

/** What the bank lends against a deposit. */
interface Offer {
  /**
   * The upper limit for the amount, stored as '0' when the bank's figure isn't positive.
   */
  AvailableDrawingPower: string;
  InterestRate: string;
  /**
   * This and Varience travel from the bank's answer to fetchTerms without being interpreted here.
   */
  LendableMargin: string;
  Varience: string;
}

interface Loan extends Pair {
  /**
   * The offer as it stood when the form was read. Later steps use this one, so replacing the
   * module's offer doesn't alter the draft.
   */
  offer: Offer;
  amount: string;
  remarks: string;
  /** Number of the new loan. */
  number?: string;
}

/**
 * Undefined until the bank has answered for the current choice; readForm refuses to go on without
 * it.
 */
let offer: Offer | undefined;

/**
 * fetchTerms must precede 'confirm', because that is where the customer reads the terms which
 * agreeToLoanTerms then asks about.
 */
const flow = orderFlow<Loan>({
  steps: [
    'form',
    readForm,
    fetchTerms,
    'confirm',
    agreeToLoanTerms,
    order(openLoan, {
      // The amount is normalised through a number, so "05000" would go out as "5000".
      request: ({ deposit, account, amount }) => ({
        Type: 'eDLCreation' as const,
        eDLCreationReq: {
          BranchCode: deposit.BRN_CODE,
          CASAAccountNumber: account.AccountNo,
          DepositAccountNumber: accountOf(deposit),
          DepositNumber: deposit.DepositNo ?? '',
          LimitAmount: String(Number(amount)),
        },
      }),
      sum: ({ amount }) => amount,
      titles: { success: 'Loan credited', failure: 'Deposit Loan Open Failed' },
      ...loanRules,
      paysNobody: true,
      // The number joins the draft only after the order, which is what makes the "Loan account"
      // row appear in the result.
      keep: ({ response }) => ({ number: response?.LoanAccountNumber }),
      // Only a failure gets a reason of its own, with "Failure" standing in when the bank gives
      // none.
      result: ({ verdict, reason }) => (verdict === 'failure' ? { reason: reason || 'Failure' } : {}),
    }),
    'result',
  ],
  rows: ({ deposit, account, amount, remarks, number, offer: { InterestRate } }) => [
    Boolean(number) && ['Loan account', number],
    ['Deposit account', accountOf(deposit)],
    ['Deposit number', deposit.DepositNo],
    ['Pay the loan to', account.AccountNo],
    ['Rate of interest', interest(InterestRate)],
    ['Remarks', remarks],
    ['Amount', rupees(amount), { total: true }],
  ],
  views: { terms: { title: 'Terms & Conditions', back: 'confirm' } },
  panelBack: 'close',
  exit,
  renew: eDLDrawingPowerCalc,
});
export const { proceed, leave, backPressed } = flow;

/** The deposit's own number follows that of its account. */
const accountOf = ({ AccountNo }: Pair['deposit']): string => AccountNo.split('/')[0];

/** At most two decimals; an empty text without a rate. */
const percent = (rate = ''): string => rate && String(Math.round(Number(rate) * 100) / 100);
/**
 * A rate of 9.256 is shown as 9.26 and "7.50" as 7.5.
 */
const interest = (rate?: string): string => withUnit(percent(rate), '%');

export function OpenDepositLoan_Shown(): void {
  const { DepositAccList, DebitAccList } = newLoan.given() ?? {};
  offerPair({ ...pledged, records: DepositAccList }, { ...payable, records: DebitAccList }, forgetOffer);
}

/** Another deposit has another value. */
function forgetOffer(): void {
  // The amount was entered against the old limit, so it goes together with the offer.
  offer = undefined;
  clearFields('amount', 'remarks');
  showFetched(false);
}

/** Returns false after telling the customer why there is no offer. */
export async function eDLDrawingPowerCalc(): Promise<boolean> {
  const pair = chosenPair();
  if (!pair) return false;
  const { deposit } = pair;
  const eDLDrawPowCalcReq = {
    BranchCode: deposit.BRN_CODE,
    DepositAccountNumber: accountOf(deposit),
    DepositNumber: deposit.DepositNo ?? '',
    prodCode: deposit.ProductCode,
  };
  const reply = await callBank(fetchDrawingPower, { eDLDrawPowCalcReq });
  if (!reply) return false;
  const { response } = reply.eDLDrawPowCalcResp;
  // The bank expects these back unchanged.
  const { LendableMargin, Varience } = asReceived(reply.eDLDrawPowCalcResp);
  // With its interest, a loan can exceed what the deposit covers.
  const power = isPositive(response.AvailableDrawingPower) ? response.AvailableDrawingPower : '0';
  // The spread comes first so that the three named values replace those in the response.
  offer = { ...response, AvailableDrawingPower: power, LendableMargin, Varience };
  // The limit painted here is the same `power` that readForm enforces, so the customer sees the
  // figure that the amount is checked against.
  paintRows('drawingPower', [
    ['Rate of interest', interest(response.InterestRate)],
    ['You can borrow up to', rupees(power), { total: true }],
  ]);
  showFetched(true);
  return true;
}

function readForm(): Loan | undefined {
  const pair = chosenPair();
  // Both are needed: the pair says who lends and receives, the offer sets the limit.
  if (!pair || !offer) return undefined;
  const { AvailableDrawingPower: most } = offer;
  const least = 1000;
  // With a limit of 50000, whole amounts from 1000 to 50000 pass. With a limit below 1000, such as
  // '0', no amount meets both bounds.
  const typed = readFields({
    amount: [
      'amount',
      [Boolean, 'Please Enter Loan Amount'],
      [hasNoFraction, 'Amount cannot be in decimals'],
      [isAmount, 'Please Enter valid Amount'],
      [isAtLeast(least), `Minimum Amount for Loan is Rs.${unsigned(least)}`],
      [
        isAtMost(most),
        `Loan Amount exceeds from the Drawing Amount from Deposit,please enter less than or equal to  Rs.${unsigned(most)}`,
      ],
    ],
    remarks: loanRemarks('Please Enter Valid Remarks'),
  });
  // Any fault in the fields gives undefined instead of a draft.
  return typed && { ...pair, offer, ...typed };
}

/** The bank's own check, which brings the terms of this loan. */
async function fetchTerms({ deposit, account, amount, offer: terms }: Loan): Promise<boolean> {
  // DepoPercent is rounded just as the customer sees the rate, while the margin and Varience go
  // back as they came.
  const DepositLoanInqReq = {
    LoanAmount: Number(amount),
    DepositAccntNumber: accountOf(deposit),
    DepositNumber: deposit.DepositNo ?? '',
    DepoPercent: percent(terms.InterestRate),
    DebitAccntNumber: account.AccountNo,
    LendableMargin: terms.LendableMargin,
    Varience: terms.Varience,
  };
  const reply = await callBank(checkLoan, { DepositLoanInqReq });
  if (!reply) return false;
  const { TermsAndConditionsAvail: isThere, TermsAndConditionsBase64: text } = reply.DepositLoanInqResp;
  // An empty fragment means that the bank has no terms for this loan; undefined means that it sent
  // some which can't be decoded.
  const fragment = isThere === 'Y' ? decode(asText(text)) : '';
  // The comparison must be with undefined: a plain falsy test would also stop loans without terms.
  if (fragment === undefined) {
    await tell('QZR-LOGIN-TECH');
    return false;
  }
  // The text is written even when empty, so terms from an earlier check don't stay on the page.
  // The result of writing decides whether the link to them appears.
  showIf(await writeText('loanTerms', fragment), 'readTerms');
  return true;
}

/** Returns undefined for terms that can't be read: customers can't agree to what they can't see. */
function decode(base64: string): string | undefined {
  try {
    // atob returns one character per byte, so text beyond ASCII must be put back together from its
    // bytes. A rupee sign, for instance, arrives as three of them. Malformed base64 makes atob
    // throw, which leads to the undefined below.
    const bytes = Uint8Array.from(atob(base64), (letter) => letter.charCodeAt(0));
    return new TextDecoder().decode(bytes);
  } catch {
    return undefined;
  }
}

/**
 * Adds nothing to the draft; going back from the terms leads to 'confirm'.
 */
export const edlTermsAndConditionsopen = (): void => flow.begin({}, 'terms');
