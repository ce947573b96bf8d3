import type { Favourite } from '../../bank/favourites.ts';
import { rechargeWithTpin } from '../../bank/recharges.ts';
import type { OwnBiller } from '../../bank/registrations.ts';
import type { RequestOf } from '../../bank/service.ts';
import { offerAccounts } from '../../kit/accounts/chooser.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { offerFavourite } from '../../kit/favourites/favourites.ts';
import { fillField, fillSelect } from '../../kit/field/values.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { isPositiveAmount } from '../../kit/rules/amountRules.ts';
import { readFields, showFault } from '../../kit/rules/rules.ts';
import { tpinPanel, withTpin } from '../../kit/tpinProof/tpinProof.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { findAccounts, offeredAccount } from '../../shell/accounts/debit.ts';
import { payingRelations } from '../../shell/accounts/relations.ts';
import { rupees, unsigned } from '../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../shell/amounts/moneySums.ts';
import { fetchOwnBillers } from '../billers/olderBillers.ts';
import { numberLabels, seenInRecharges } from './shared/record.ts';
import { televisionRecharge } from './shared/screens.ts';

interface TelevisionRecharge {
  account: string;
  accountKind: string;
  operator: Pick<OwnBiller, 'BillerId' | 'BillerFullName'>;
  number: string;
  /** Without grouping, with two decimals. */
  amount: string;
}

export const { proceed, leave, backPressed } = orderFlow<TelevisionRecharge>({
  steps: [
    'form',
    readForm,
    ({ account, amount }) => isCovered(account, amount),
    'confirm',
    {
      service: withTpin(rechargeWithTpin),
      request: ({ account, accountKind, operator, number, amount }): RequestOf<typeof rechargeWithTpin> => ({
        FromAcc: account,
        FromAccType: accountKind,
        OperatorName: operator.BillerId,
        RchMobileNo: number,
        CircleId: 'NA',
        RchType: 'NA',
        RchAmt: amount,
      }),
      kind: 'money',
      seenIn: seenInRecharges,
      titles: { success: 'Payment Successful', failure: 'Payment Failed' },
      result({ verdict }, recharge) {
        if (verdict === 'success') void offerFavourite(favouriteOf(recharge));
        return {};
      },
    },
    'result',
  ],
  rows: ({ account, operator, number, amount }) => [
    [numberLabels.television, number],
    ['Operator', `${operator.BillerFullName} (${operator.BillerId})`],
    ['Pay from', account],
    ['Amount', rupees(amount), { total: true }],
  ],
  views: { authorise: tpinPanel },
  exit: { screen: 'FavoriteRecharges' },
});
function favouriteOf({ account, operator, number, amount }: TelevisionRecharge): Favourite {
  return {
    custid: Qzr.custDetails.custId,
    moduletype: 'RCHGDTH',
    fromaccount: account,
    toaccount: '',
    field1: operator.BillerFullName,
    field2: number,
    field3: operator.BillerId,
    amount: Number(amount),
  };
}

let operators: OwnBiller[] = [];

async function fetchForm(): Promise<{ relations: string[]; billers: OwnBiller[] } | undefined> {
  const relations = await payingRelations.latest();
  if (!relations) return undefined;
  const billers = await fetchOwnBillers();
  return billers.length > 0 ? { relations, billers } : undefined;
}

export async function load_DTHRecharge(): Promise<void> {
  const { relations, billers } = await fetchFor('formFailed', fetchForm);
  const accounts = findAccounts({
    kinds: ['SB', 'CA'],
    debit: true,
    relations: relations.length > 0 ? relations : undefined,
  });
  operators = billers.filter(({ BillerCategory }) => BillerCategory === 'DTH Recharge');
  fillSelect(
    'operator',
    operators.map(({ BillerId: val, BillerFullName: desc }) => ({ val, desc })),
  );
  const favourite = televisionRecharge.given();
  offerAccounts('payingAccount', accounts.map(offeredAccount), { chosen: favourite?.fromaccount });
  if (!favourite) return;
  fillField('operator', favourite.field3);
  fillField('subscriber', favourite.field2);
  fillField('amount', unsigned(favourite.amount));
}

function readForm(): TelevisionRecharge | undefined {
  const account = chosenAccount('payingAccount');
  const operator = operators.find(({ BillerId }) => BillerId === typedIn('operator'));
  const typed = readFields({
    number: ['subscriber', [QzrPattern.number, 'Please enter the valid DTH account number.']],
    amount: ['amount', [isPositiveAmount, 'Please enter recharge amount.']],
  });
  showFault('payingAccount', !account && 'Please select an account.');
  showFault('operator', !operator && 'Please select operator name.');
  if (!account || !operator || !typed) return undefined;
  return {
    account: account.AccountNo,
    accountKind: account.Flg,
    operator,
    number: typed.number,
    amount: plainAmount(hundredths(typed.amount)),
  };
}
