import { type AccountPairs, checkDepositTopUp, type topUpDeposit } from '../../../bank/depositServices.ts';
import { order, orderFlow } from '../../../kit/order/order.ts';
import {
  hasNoFraction,
  isAmount,
  isAtMost,
  isPositive,
  typedAmount,
} from '../../../kit/rules/amountRules.ts';
import { checkField } from '../../../kit/rules/rules.ts';
import { rupees } from '../../../shell/amountTexts.ts';
import { callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { chosenPair, offerPair, type Pair } from './accountPair.ts';
import { refusedTo } from './ends.ts';

interface TopUp extends Pair {
  amount: string;
}

interface Rules {
  /** The part of the shared state that holds the accounts. */
  member: 'FlexiTopUp' | 'AdvanceTopUp';
  DepositType: 'FLEXITOPUP' | 'ADVANCETOPUP';
  service: typeof topUpDeposit;
  titles: { success: string; failure: string };
}

/** The screen that pays more than the instalments into a recurring deposit. */
export function topUpScreen({ member, DepositType, service, titles }: Rules) {
  const flow = orderFlow<TopUp>({
    steps: [
      'form',
      readForm,
      ({ deposit, account, amount }) => isAllowed(DepositType, deposit.AccountNo, account.AccountNo, amount),
      'confirm',
      order(service, {
        request: ({ deposit, account, amount }) => ({
          Request: {
            TransactionBranch: deposit.BRN_CODE,
            RDAccountNumber: deposit.AccountNo,
            InstalAmount: amount,
            CasaAccountNumber: account.AccountNo,
          },
        }),
        sum: ({ amount }) => amount,
        titles,
        kind: 'money',
        refused: refusedTo('result'),
      }),
      'result',
    ],
    rows: ({ deposit, account, amount }) => [
      ['Deposit', deposit.AccountNo],
      ['Pay from', account.AccountNo],
      ['Amount', rupees(amount), { total: true }],
    ],
  });

  return {
    ...flow,
    shown(): void {
      const { DepositAccList, DebitAccList }: AccountPairs = Qzr.RD[member];
      const kinds = ['SB', 'CA', 'OD', 'RD'] as const;
      offerPair({ kinds: [...kinds], records: DepositAccList }, { kinds: [...kinds], records: DebitAccList });
    },
  };
}

async function readForm(): Promise<Partial<TopUp> | undefined> {
  const pair = chosenPair();
  const amount = typedAmount('topUpAmt');
  if (!pair) return undefined;
  const isRight = checkField('topUpAmt', amount, [
    [hasNoFraction, 'Amount cannot be in decimals'],
    [(typed) => isAmount(typed) && isPositive(typed), 'Please enter the Amount.'],
    [isAtMost(pair.account.BalanceAvail), 'Insufficient funds in the source account'],
  ]);
  if (pair.deposit.AccountNo === pair.account.AccountNo) {
    await tell('QZR-AAD-ERROR', 'CASA and Deposit Account should be different');
    return undefined;
  }
  return isRight ? { ...pair, amount } : undefined;
}

/** The bank's own check. */
async function isAllowed(
  DepositType: Rules['DepositType'],
  DepositAccNo: string,
  CASANo: string,
  Amount: string,
): Promise<boolean> {
  const request = { RDServiceValReq: { DepositType, DepositAccNo, CASANo, Amount } };
  const reply = await callBank(checkDepositTopUp, request, {
    // The bank's IDs for the two. One of them has always been misspelt.
    callId: DepositType === 'ADVANCETOPUP' ? 'RDDespoitServiceValidator' : 'RDDepositServiceValidator',
    paint: true,
  });
  return reply !== undefined;
}
