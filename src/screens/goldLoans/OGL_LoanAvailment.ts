/*
 * Takes a new loan against one piece of gold, from the offer to the bank's answer. On loading, it
 * paints the limit, offers accounts and then fetches the schemes. The flow then reads the form,
 * lets the bank check the wish, asks the customer to confirm and sends the order. The gold and its
 * limit are fixed when the module loads, while the account, scheme and amount travel through the
 * steps as a Loan.
 */
import { smallestGoldLoan } from '../../appconfig/bank/goldLoans.ts';
import { checkGoldLoan, drawGoldLoan, fetchSchemes, type Scheme } from '../../bank/goldLoans.ts';
import { accountCards, offerNeededAccounts } from '../../kit/accounts/chooser.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { emptyField } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows, withUnit } from '../../kit/rows/rows.ts';
import { isAtLeast, isAtMost, isPositiveAmount } from '../../kit/rules/amountRules.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { type AccountFace, chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees, withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../shell/amounts/moneySums.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { confirmed, grams, numbersOf } from './shared/orders.ts';
import { newGoldLoan } from './shared/screens.ts';

/**
 * Starts with the account, scheme and amount from readForm. The other two fields are optional
 * because they are filled only after the order has been answered.
 */
interface Loan {
  account: AccountFace;
  scheme: Scheme;
  amount: string;
  /** The bank's answer about the new loan. */
  loanNumber?: string;
  message?: string;
}

/**
 * AvaliableAmount opens this screen only after it has found a positive loanavailableAmount, which
 * the limit below relies on.
 */
const collateral = newGoldLoan.given();
/**
 * The most that can be borrowed, without separators so that it can be compared and subtracted:
 * 1,25,000 becomes 125000.
 */
const most = withoutCommas(collateral.loanavailableAmount);

/**
 * Serves both the way back from the form and the case that the customer has no suitable account.
 */
const back = (): void => leaveTo({ screen: 'OGL_Collaterals' });

/**
 * The order of the steps matters: isAllowed needs the Loan that readForm makes, and it comes
 * before the confirmation so that customers don't confirm a loan the bank would turn down.
 */
export const { proceed, leave, backPressed } = orderFlow<Loan>({
  steps: [
    'form',
    readForm,
    isAllowed,
    'confirm',
    order(drawGoldLoan, {
      // The gold and its applnId come from the record the screen was opened with, the rest from
      // the form. schemeName carries the scheme's code, the same value that isAllowed sends as
      // schemeCode.
      request: ({ account, scheme, amount }) => ({
        Request: {
          userId: Qzr.custDetails.userId,
          collateralId: collateral.collateralId,
          accountNo: account.AccountNo,
          tenure: scheme.tenure,
          schemeName: scheme.schemeCode,
          requestedLoanAmt: amount,
          applnId: collateral.applnId,
          accountType: account.Label,
          remarks: 'Loan',
          interfaceId: 'LoanAvailment',
        },
      }),
      titles: { success: 'Loan Availment Success', failure: 'Loan Availment Failed' },
      kind: 'money',
      paysNobody: true,
      ...confirmed,
      // Adds the bank's answer to the Loan, where the result below reads it. Parts of the answer
      // may be absent, and the fields are then undefined.
      keep: ({ applnResponse: { Response } }) => ({
        loanNumber: Response?.AvailmentResponse?.loanDetail?.accountId,
        message: Response?.message,
      }),
      // On a failure the loan account, application, account type and message give way to false and
      // are left out. Any other verdict keeps them.
      result: ({ verdict }, { account, scheme, amount, loanNumber, message }) => ({
        rows: [
          ...numbersOf(collateral),
          verdict !== 'failure' && ['Loan account', loanNumber],
          verdict !== 'failure' && ['Application ID', collateral.applnId],
          ['Pay the loan to', account.AccountNo],
          verdict !== 'failure' && ['Account type', account.Label],
          ['Scheme', scheme.schemeCode],
          ['Tenure', withUnit(scheme.tenure, 'months')],
          ['Loan amount', rupees(amount), { total: true }],
          verdict !== 'failure' && ['Message', message, { letter: true }],
        ],
      }),
    }),
    'result',
  ],
  // What is left for other loans is worked out in hundredths, not in decimal fractions: a limit of
  // 50000 and a loan of 20000 leave 30000. The form has already refused amounts above the limit,
  // so the difference doesn't drop below zero.
  rows: ({ account, scheme, amount }) => [
    ...numbersOf(collateral),
    ['Loan category', 'Gold loan'],
    ['Scheme', scheme.schemeCode],
    ['Rate of interest', withUnit(scheme.interestRate, '%')],
    ['Tenure', withUnit(scheme.tenure, 'months')],
    ['Rate per gram', rupees(scheme.perGramRate)],
    ['Net weight', grams(collateral.netWeight)],
    // Known if the bank was asked about this gold, but not if the customer came from their loans.
    Boolean(collateral.additionalInfo) && ['Existing loans', collateral.additionalInfo?.noOfAccAvailable],
    Boolean(collateral.additionalInfo) && [
      'Outstanding amount',
      rupees(collateral.additionalInfo?.totalOutstandingAmt),
    ],
    ['Eligible amount', rupees(most)],
    ['Available for other loans', rupees(plainAmount(hundredths(most) - hundredths(amount)))],
    ['Pay the loan to', account.AccountNo],
    ['Loan amount', rupees(amount), { total: true }],
  ],
  exit: { screen: 'LandingPage' },
  views: { form: { back } },
  panelBack: 'close',
});

/**
 * The offer is painted first because it needs no request. The schemes are fetched only once there
 * are accounts to choose from, as a loan without an account to pay it to can't go on.
 */
export async function load_OGL_LoanAvailment(): Promise<void> {
  paintRows('offer', [
    ['Gold', collateral.collateralId],
    ['You can borrow up to', rupees(most), { total: true }],
  ]);
  const accounts = accountCards({
    kinds: ['SB', 'CA'],
    relations: ['SOW', 'JAF', 'JOF'],
    currency: 'INR',
  });
  if (await offerNeededAccounts('account', accounts, { refused: back })) await offerSchemes();
}

async function offerSchemes(): Promise<void> {
  const { collateralId } = collateral;
  const reply = await callBank(fetchSchemes, {
    appReq: { loanCatCode: 'OJL', userId: Qzr.custDetails.userId, collateralId },
  });
  // The chooser is then left without schemes, and readForm asks for them again when the customer
  // goes on.
  if (!reply) return;
  // An answer without Schemes counts as an empty list, so it ends in the same message as an answer
  // that has none.
  const { Schemes: schemes = [] } = reply.appRes.Response;
  offerRecords('scheme', schemes);
  if (schemes.length === 0) {
    await tell('PLQ-INFORMATION', 'The bank has no scheme for this gold at the moment.');
  }
}

/**
 * Answers undefined while something is missing, so the later steps get only a complete Loan.
 */
async function readForm(): Promise<Loan | undefined> {
  const account = chosenAccount('account');
  const scheme = chosenRecord<Scheme>('scheme');
  // The amount is bounded by the configured smallest loan and by the bank's limit. With a limit of
  // 50000, a wish for 60000 ends here and isn't sent to the bank.
  const typed = readFields({
    amount: [
      'amount',
      [isPositiveAmount, 'Please enter a valid  amount.'],
      [isAtLeast(smallestGoldLoan), `Please enter amount greater than ${smallestGoldLoan}`],
      [isAtMost(most), 'Please enter the amount less than or equal to avaliable amount.'],
    ],
  });
  // Only the refused amount is cleared. The account and the scheme are left as they were chosen.
  if (!typed) emptyField('amount');
  // Comes before the look at the scheme, so that a form with other gaps doesn't cause a request.
  if (!typed || !account) return undefined;
  if (!scheme) {
    // Fetches the schemes again if they didn't arrive when the screen opened.
    await offerSchemes();
    return undefined;
  }
  // typed holds the amount under its own name, which completes the Loan.
  return { account, scheme, ...typed };
}

/** The bank's own check, before the customer confirms. */
async function isAllowed({ account, scheme, amount }: Loan): Promise<boolean> {
  // Names the same gold, account, scheme and amount as the order does later. If one of them
  // changes here, the order's request has to follow, or the bank checks something other than what
  // it is sent.
  const appReq = {
    collateralId: collateral.collateralId,
    userId: Qzr.custDetails.userId,
    accountNo: account.AccountNo,
    requestedLoanAmt: amount,
    accountType: account.Label,
    loanCatcode: 'RJL' as const,
    schemeCode: scheme.schemeCode,
  };
  // The content of the answer isn't looked at: getting one means yes, and undefined means no.
  return (await callBank(checkGoldLoan, { appReq })) !== undefined;
}
