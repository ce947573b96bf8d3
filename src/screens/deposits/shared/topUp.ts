import type { AccountKind } from '../../../bank/accounts.ts';
import { type AccountPairs, checkDepositTopUp, type topUpDeposit } from '../../../bank/depositServices.ts';
import { order, orderFlow } from '../../../kit/order/order.ts';
import { hasNoFraction, isAtMost, isPositiveAmount } from '../../../kit/rules/amountRules.ts';
import { readFields } from '../../../kit/rules/rules.ts';
import { rupees } from '../../../shell/amounts/amountTexts.ts';
import type { ScreenWith } from '../../../shell/navigation/given.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { chosenPair, offerPair, type Pair } from './accountPair.ts';

interface TopUp extends Pair {
  amount: string;
}

interface Rules {
  screen: ScreenWith<AccountPairs>;
  DepositType: 'FLEXITOPUP' | 'ADVANCETOPUP';
  service: typeof topUpDeposit;
  titles: { success: string; failure: string };
}

/** The screen that pays more than the instalments into a recurring deposit. */
export function topUpScreen({ screen, DepositType, service, titles }: Rules) {
  const flow = orderFlow<TopUp>({
    steps: [
      'form',
      readForm,
      isAllowed,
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
        // A refusal without a reason ends nothing: the customer may enter MPIN and OTP again.
        refused: ({ reason }) => (reason ? 'result' : 'open'),
      }),
      'result',
    ],
    rows: ({ deposit, account, amount }) => [
      ['Deposit', deposit.AccountNo],
      ['Pay from', account.AccountNo],
      ['Amount', rupees(amount), { total: true }],
    ],
  });

  /** The bank's own check. */
  async function isAllowed({ deposit, account, amount }: TopUp): Promise<boolean> {
    const request = {
      DepositType,
      DepositAccNo: deposit.AccountNo,
      CASANo: account.AccountNo,
      Amount: amount,
    };
    const reply = await callBank(
      checkDepositTopUp,
      { RDServiceValReq: request },
      {
        // The bank's IDs for the two. One of them has always been misspelt.
        callId: DepositType === 'ADVANCETOPUP' ? 'RDDespoitServiceValidator' : 'RDDepositServiceValidator',
      },
    );
    return reply !== undefined;
  }

  return {
    ...flow,
    shown(): void {
      const { DepositAccList, DebitAccList } = screen.given() ?? {};
      const kinds: AccountKind[] = ['SB', 'CA', 'OD', 'RD'];
      offerPair({ kinds, records: DepositAccList }, { kinds, records: DebitAccList });
    },
  };
}

async function readForm(): Promise<TopUp | undefined> {
  const pair = chosenPair();
  if (!pair) return undefined;
  const typed = readFields({
    amount: [
      'topUpAmt',
      [hasNoFraction, 'Amount cannot be in decimals'],
      [isPositiveAmount, 'Please enter the Amount.'],
      [isAtMost(pair.account.BalanceAvail), 'Insufficient funds in the source account'],
    ],
  });
  if (pair.deposit.AccountNo === pair.account.AccountNo) {
    await tell('QZR-AAD-ERROR', 'CASA and Deposit Account should be different');
    return undefined;
  }
  return typed && { ...pair, ...typed };
}
