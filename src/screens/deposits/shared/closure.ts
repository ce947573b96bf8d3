import type { Flow } from '../../../kit/authorise/authorise.ts';
import { fillField, fillSelect } from '../../../kit/field/values.ts';
import { orderRoad, type Refused } from '../../../kit/order/order.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { checkField } from '../../../kit/rules/rules.ts';
import { leaveTo } from '../../../kit/views/wayOut.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import type { AccountFilter } from '../../../shell/accounts/debit.ts';
import type { AccountRecord } from '../../../shell/accounts/record.ts';
import { money, rupees } from '../../../shell/amountTexts.ts';
import { callBank } from '../../../shell/callBank.ts';
import { hundredths } from '../../../shell/moneySums.ts';
import { ask, tell } from '../../../shell/question.ts';
import { chosenPair, offerPair, type Pair } from './accountPair.ts';
import { refusedTo } from './ends.ts';

interface Reason {
  FeedBackCode: string;
  FeedBackDesc: string;
}

export interface Closures {
  DepositAccList: AccountRecord[];
  DebitAccList: AccountRecord[];
  ActiveAccNo: string;
}

/** What a closure pays, in the words of the deposit's own service. */
type Amounts = Record<string, string | undefined>;

interface Closure extends Pair {
  reason: Reason;
  remarks: string;
  amounts: Amounts;
}

/** What the term and the recurring deposit don't have in common. */
interface Rules {
  depositType: 'FD' | 'RD';
  service: 'TDRedemptionValidator' | 'RDRedemptionValidator';
  /** What the service's nodes begin with. */
  node: 'TDRedemptionVal' | 'RDRedemptionVal';
  flow: Flow;
  kinds: AccountFilter['kinds'];
  /** Member of the shared state that holds the accounts. */
  member: 'ClosureAccObj' | 'Closure';
  /** The order's last members, as the service wants them: in a row of its own. */
  order(details: { feedback: string; remarks: string; Amount: string }): object;
  titles: { success: string; failure?: string };
  /** Where a refusal with a reason leads. */
  refused: Refused;
  rows(amounts: Amounts, deposit: Pair['deposit']): Row[];
}

const warning =
  'As you are preclosing the deposit, applicable preclosure penalty interest will be charged as per Bank Policy, on the applicable interest rate. Do you still want to pre-close?';
/** The reason that the customer explains in his own words. */
const other = '12';

/** What a closure pays; nothing where the bank names no sum. */
export const paid = (amount?: string): string => (hundredths(amount) ? rupees(amount) : '');

/** The screen that closes a deposit before its end. */
export function closureScreen({ depositType, service, node, flow, kinds, member, ...rules }: Rules) {
  const reasons: Reason[] = Qzr[depositType].Feedback ?? [];

  function chooseReason(): void {
    showIf(typedIn('reason') === other, 'remarksRow');
    fillField('remarks');
  }

  function readForm(): Partial<Closure> | undefined {
    const pair = chosenPair();
    const reason = reasons.find(({ FeedBackCode }) => FeedBackCode === typedIn('reason'));
    const remarks = reason?.FeedBackCode === other ? typedIn('remarks') : '';
    const areRight = [
      checkField('reason', reason?.FeedBackCode ?? '', [[Boolean, 'Please select the feedback']]),
      reason?.FeedBackCode !== other ||
        checkField('remarks', remarks, [
          [Boolean, 'Please enter the remarks'],
          [QzrPattern.alphaNumeric, 'Please enter valid remarks'],
        ]),
    ];
    return pair && reason && areRight.every(Boolean) ? { ...pair, reason, remarks } : undefined;
  }

  const accountsOf = ({ deposit, account }: Closure) => ({
    depositType,
    txnBranch: deposit.BRN_CODE,
    DepositAccNo: deposit.AccountNo,
    DepositNo: deposit.DepositNo ?? '',
    CreditAccNo: account.AccountNo,
  });

  async function fetchAmounts(closure: Closure): Promise<Partial<Closure> | undefined> {
    const { depositType: type, ...accounts } = accountsOf(closure);
    const request = { [`${node}Req`]: { depositType: type, ValType: 'VALIDATE', ...accounts } };
    const answer = await callBank(service, request, {
      paint: true,
      result: { node: `${node}Res`, status: 'status', otherCode: 'error', otherStatus: 'own text' },
    });
    if (!answer) return undefined;
    const amounts = answer.response?.DepositEnqRes;
    if (!amounts) await tell('QZR-LOGIN-TECH');
    return amounts && { amounts };
  }

  const road = orderRoad<Closure>({
    steps: [
      'form',
      readForm,
      fetchAmounts,
      'confirm',
      () => ask(warning),
      {
        flow,
        request: (closure) => ({
          Request: {
            ...accountsOf(closure),
            ...rules.order({
              feedback: closure.reason.FeedBackCode,
              remarks: closure.remarks,
              Amount: closure.deposit.BalanceAvail,
            }),
          },
        }),
        sum: ({ deposit }) => deposit.BalanceAvail,
        titles: rules.titles,
        kind: 'money',
        refused: refusedTo(rules.refused),
        // Nothing was paid.
        result: ({ look }, closure) =>
          look === 'failure'
            ? {
                rows: [
                  ...chosen(closure),
                  ['Available balance', money(closure.deposit.BalanceAvail, closure.deposit.CurrencyCode)],
                ],
              }
            : {},
      },
      'result',
    ],
    rows: (closure) => [...chosen(closure), ...rules.rows(closure.amounts, closure.deposit)],
  });

  function chosen({ deposit, account, reason, remarks }: Closure): Row[] {
    return [
      ['Deposit', deposit.AccountNo],
      depositType === 'FD' && ['Deposit number', deposit.DepositNo],
      ['Pay the money to', account.AccountNo],
      ['Reason', reason.FeedBackDesc],
      ['Remarks', remarks],
    ];
  }

  return {
    ...road,
    chooseReason,
    async shown(): Promise<void> {
      const { DepositAccList, DebitAccList, ActiveAccNo }: Closures = Qzr[depositType][member];
      offerPair({ kinds, records: DepositAccList, chosen: ActiveAccNo }, { kinds, records: DebitAccList });
      fillSelect(
        'reason',
        reasons.map(({ FeedBackCode, FeedBackDesc }) => ({ val: FeedBackCode, desc: FeedBackDesc })),
      );
      if (reasons.length > 0) return;
      await tell('QZR-LOGIN-TECH');
      leaveTo();
    },
  };
}
