/*
 * Takes the customer through closing a term or recurring deposit, from the form to the result.
 * `closureScreen` starts from what the opening entry has handed over, and `shown` offers it in the
 * form. `orderFlow` then gets the steps in order: `readForm` and `fetchAmounts` each contribute a
 * part of the `Closure`, which the confirmation and the order read as a whole.
 */
import {
  type ClosureAmounts,
  type ClosureReason,
  type checkTermClosure,
  type closeTermDeposit,
  closureAnswer,
} from '../../../bank/depositServices.ts';
import { fillField, fillSelect } from '../../../kit/field/values.ts';
import { order, orderFlow, type Refused } from '../../../kit/order/order.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { readFields } from '../../../kit/rules/rules.ts';
import { leaveTo } from '../../../kit/views/wayOut.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import type { AccountFilter } from '../../../shell/accounts/debit.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import { ask, tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { chosenPair, offerPair, type Pair } from './accountPair.ts';
import { type Closing, closing } from './screens.ts';

/**
 * Filled in stages: `readForm` supplies the pair, reason and remarks, and `fetchAmounts` adds
 * `amounts`, which therefore can't be used before that step.
 */
interface Closure extends Pair {
  reason: ClosureReason;
  remarks: string;
  amounts: ClosureAmounts;
}

/** The differences between term and recurring deposits. */
interface Rules {
  depositType: 'FD' | 'RD';
  check: typeof checkTermClosure;
  close: typeof closeTermDeposit;
  kinds: AccountFilter['kinds'];
  titles: { success: string; failure?: string };
  /** Where a refusal with a reason leads. */
  refused: Refused;
  /**
   * The rows that follow the chosen ones in the confirmation, made from the fetched amounts.
   */
  rows(amounts: ClosureAmounts, deposit: Pair['deposit']): Row[];
}

const warning =
  'As you are preclosing the deposit, applicable preclosure penalty interest will be charged as per Bank Policy, on the applicable interest rate. Do you still want to pre-close?';
/** The reason that customers explain in their own words. */
const other = '12';

const accountsOf = ({ deposit, account }: Pair) => ({
  txnBranch: deposit.BRN_CODE,
  DepositAccNo: deposit.AccountNo,
  DepositNo: deposit.DepositNo ?? '',
  CreditAccNo: account.AccountNo,
});

export function closureScreen({ depositType, check, close, kinds, ...rules }: Rules) {
  // With nothing handed over, `offered` is empty and so are the reasons, which makes `shown` leave
  // the screen again.
  const offered: Partial<Closing> = closing[depositType].given() ?? {};
  const { FeedbackDetails: reasons = [] } = offered;

  function chooseReason(): void {
    showIf(typedIn('reason') === other, 'remarks');
    fillField('remarks');
  }

  function readForm(): Partial<Closure> | undefined {
    // The pair and the fields are both read before either is judged; if one is missing, the result
    // is undefined.
    const pair = chosenPair();
    const typed = readFields({
      code: ['reason', [Boolean, 'Please select the feedback']],
      remarks: [
        'remarks',
        [Boolean, 'Please enter the remarks'],
        [QzrPattern.alphaNumeric, 'Please enter valid remarks'],
      ],
    });
    // The select yields only a code. The full record is looked up because the rows show its
    // description while the order sends its code.
    const reason = reasons.find(({ FeedBackCode }) => FeedBackCode === typed?.code);
    return typed && pair && reason && { ...pair, reason, remarks: typed.remarks };
  }

  async function fetchAmounts(closure: Closure): Promise<Partial<Closure> | undefined> {
    const checked = { depositType, ValType: 'VALIDATE' as const, ...accountsOf(closure) };
    const request = depositType === 'FD' ? { TDRedemptionValReq: checked } : { RDRedemptionValReq: checked };
    const reply = await callBank(check, request);
    // Without a reply there are no amounts, and the missing reply is passed on.
    return reply && { amounts: closureAnswer(reply).response.DepositEnqRes };
  }

  // The amounts have to be fetched before 'confirm', whose rows are made from them. The warning
  // about the penalty comes after the confirmation and before the order.
  const flow = orderFlow<Closure>({
    steps: [
      'form',
      readForm,
      fetchAmounts,
      'confirm',
      () => ask(warning),
      order(close, {
        request(closure) {
          const { deposit, reason, remarks } = closure;
          const feedback = reason.FeedBackCode;
          // The order's checksum includes it, whether the bank knows it or not.
          const Amount = deposit.BalanceAvail ?? '';
          // Each service reads the last members in its own order.
          const details =
            depositType === 'FD'
              ? { newVersion: 'Y' as const, feedback, remarks, Amount }
              : { Amount, feedback, remarks };
          // The spread keeps the order of members: `depositType`, the accounts, then the details
          // as arranged above.
          return { Request: { depositType, ...accountsOf(closure), ...details } };
        },
        // The order's sum is the available balance of the deposit, not a figure from `amounts`.
        sum: ({ deposit }) => deposit.BalanceAvail,
        titles: rules.titles,
        kind: 'money',
        paysNobody: true,
        // A refusal without a reason ends nothing: the customer may enter MPIN and OTP again.
        refused: ({ reason }) => (reason ? rules.refused : 'open'),
        // A refusal has paid nothing.
        result: ({ verdict, reference }, closure) =>
          verdict === 'failure'
            ? { rows: [...chosenRows(closure), ['Available balance', rupees(closure.deposit.BalanceAvail)]] }
            : { reference: reference || (verdict === 'success' ? '-' : '') },
      }),
      'result',
    ],
    rows: (closure) => [...chosenRows(closure), ...rules.rows(closure.amounts, closure.deposit)],
  });

  // Used for the confirmation and again for a failed order, where the available balance follows.
  // For 'RD' the deposit number's place holds false instead of a row.
  function chosenRows({ deposit, account, reason, remarks }: Closure): Row[] {
    return [
      ['Deposit', deposit.AccountNo],
      depositType === 'FD' && ['Deposit number', deposit.DepositNo],
      ['Pay the money to', account.AccountNo],
      ['Reason', reason.FeedBackDesc],
      ['Remarks', remarks],
    ];
  }

  return {
    ...flow,
    chooseReason,
    async shown(): Promise<void> {
      const { DepositAccList, DebitAccList, tapped } = offered;
      // `tapped` preselects the deposit the customer came from; it is '' when they came through
      // the menu.
      offerPair({ kinds, records: DepositAccList, chosen: tapped }, { kinds, records: DebitAccList });
      fillSelect(
        'reason',
        reasons.map(({ FeedBackCode, FeedBackDesc }) => ({ val: FeedBackCode, desc: FeedBackDesc })),
      );
      // Without reasons `readForm` could never succeed, so the customer reads a message and, once
      // that is done, leaves the screen.
      if (reasons.length > 0) return;
      await tell('QZR-LOGIN-TECH');
      leaveTo();
    },
  };
}
