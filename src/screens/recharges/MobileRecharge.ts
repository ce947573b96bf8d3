import type { Favourite } from '../../bank/favourites.ts';
import { recharge as rechargeOf } from '../../bank/recharges.ts';
import { offerPayers } from '../../kit/accounts/chooser.ts';
import { offerFavourite } from '../../kit/favourites/favourites.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { playPaidSound } from '../../shell/device/sound.ts';
import { loggedIn } from '../../shell/payments/payer.ts';
import { rechargeRequest, rechargeRows, validateRecharge } from './shared/payment.ts';
import { rechargeForm } from './shared/rechargeForm.ts';
import { numberLabels, type Recharge, type RechargeEntry, seenInRecharges } from './shared/record.ts';
import { newRecharge } from './shared/screens.ts';

const form = rechargeForm({
  keepsAmount: false,
  followsOperator: true,
  callIds: { operators: 'categoryclickInsta', operator: 'CategoryofBillerMobileRechrchange' },
  events: { operator: ['bbps_rechrage_recharge_plans', 'bbps_rechrage_recharge_plans_click'] },
});

const pay = (kind: RechargeEntry['kind']) =>
  order(rechargeOf[kind], {
    only: (recharge: Recharge) => recharge.kind === kind,
    request: (recharge) => ({
      ...rechargeRequest(recharge, loggedIn(), customerOf(recharge)),
      TXN_Amt: recharge.amount,
    }),
    titles: { success: 'Payment Successful', failure: 'Payment Failed' },
    kind: 'money',
    seenIn: seenInRecharges,
    refused: (_outcome, { status }) => (status === 'failure' ? 'result' : 'again'),
    events: { submitted: ['bbps_recharge_authentication', 'bbps_recharge_authentication_click'] },
    result: ({ verdict }) => (verdict === 'failure' ? { reference: '' } : {}),
  });

const flow = orderFlow<Recharge>({
  steps: [
    'form',
    () => reportTap('bbps_recharge_submit'),
    form.read,
    chooseAccount,
    (recharge) => validateRecharge(recharge, loggedIn()),
    ({ account, amount }) => isCovered(account, amount),
    'confirm',
    () => reportTap('bbps_recharge_confirm'),
    pay('mobile'),
    pay('television'),
    (recharge, { verdict }) => {
      if (verdict === 'success') {
        reportStep('bbps_recharge_successful');
        playPaidSound();
        void offerFavourite(favouriteOf(recharge), { nickname: 'recharge' });
      }
      return true;
    },
    'result',
  ],
  rows: rechargeRows,
  exit: { screen: 'FavoriteRecharges' },
});
export const { proceed, restart: anotherRecharge, leave, backPressed } = flow;

function chooseAccount(): Partial<Recharge> | undefined {
  const account = chosenAccount('FromAccRow');
  return account && { account: account.AccountNo, accountKind: account.Flg };
}

function customerOf({ kind, operator, account, accountKind }: Recharge): object {
  const { custId: CustId, userId: UserId, mobile: MobileNo, email: Email } = loggedIn();
  return {
    CustId,
    UserId,
    MobileNo,
    Email,
    FromAcc: account,
    fromSolId: accountKind,
    OperatorName: operator.billerid,
    RchLabel: numberLabels[kind],
  };
}

/** The label tells mobile and DTH apart, because all recharges are one kind of favourite. */
function favouriteOf({ kind, operator, number, amount, account }: Recharge): Favourite {
  return {
    custid: loggedIn().custId,
    moduletype: 'RCHGMOBILE',
    fromaccount: account,
    toaccount: operator.biller_name,
    amount: Number(amount),
    field1: operator.billerid,
    field2: number,
    field3: numberLabels[kind],
  };
}

export async function load_MobileRecharge(): Promise<void> {
  const favourite = newRecharge.given();
  // Another recharge begins without it.
  newRecharge.keep(undefined);
  // Comes before the accounts, which may take a second try. So it never replaces what the customer has typed by then.
  if (favourite) {
    const { field1: operatorId = '', field2: number = '', field3: label, amount } = favourite;
    const kind = label === numberLabels.mobile ? 'mobile' : 'television';
    await form.fill({ kind, operatorId, number, amount: String(amount) });
  }
  const refusal = 'You are not allowed for this Recharge.';
  await offerPayers('FromAccRow', { chosen: favourite?.fromaccount, refusal, refused: leave });
}
