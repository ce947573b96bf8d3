import { rechargeBeforeLogin, unlockForRecharge } from '../../bank/recharges.ts';
import { offerAccounts } from '../../kit/accounts/chooser.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { payBeforeLogin } from '../../kit/order/beforeLogin.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { show } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { reportStep } from '../../shell/analytics.ts';
import { playPaidSound } from '../../shell/device/sound.ts';
import { unlocked, unlockedAccounts } from '../../shell/payments/payer.ts';
import { tell } from '../../shell/question.ts';
import { rechargeRequest, rechargeRows, validateRecharge } from './shared/payment.ts';
import { rechargeForm } from './shared/rechargeForm.ts';
import type { Recharge } from './shared/record.ts';

const eventOf = (step: string): [string, string] => [
  `pre_login_recharge_${step}`,
  `pre_login_recharge_${step}`,
];
const report = (step: string): true => reportStep(...eventOf(step));

const form = rechargeForm({
  keepsAmount: true,
  followsOperator: false,
  callIds: { operators: 'categoryclickpremobInsta', operator: 'CategoryofBillerinstachangeMobile' },
  events: { plans: eventOf('plan_click') },
});

/** The form shows the customer's accounts once they are unlocked, and the customer selects one there. */
const isUnlocked = (): boolean => unlockedAccounts().length > 0;

/** The panel stays open for another try, and can be left. */
let isRefused = false;

const unlock = (kind: Recharge['kind']) =>
  order(unlockForRecharge[kind], {
    only: (recharge: PaidRecharge) => recharge.kind === kind,
    payment: ({ operator, number, amount }) => [operator.billerid, number, amount].join(),
    request() {
      isRefused = false;
      return {};
    },
    kind: 'inquiry',
    sum: ({ amount }) => amount,
    refused(_outcome, { error, status }) {
      isRefused = Boolean(error) && status === 'failure';
      return isRefused ? 'open' : 'again';
    },
    events: { submitted: eventOf('payment_submit'), left: eventOf('3fa_cancel_click') },
  });

const flow = orderFlow<PaidRecharge>({
  steps: [
    'form',
    () => report(isUnlocked() ? 'confirm_click' : 'recharge_click'),
    form.read,
    unlock('mobile'),
    unlock('television'),
    chooseAccount,
    async (recharge) => (await validateRecharge(recharge, unlocked())) ?? 'again',
    ({ account, amount }) => isCovered(account, amount),
    'confirm',
    () => report('confirm_click'),
    payBeforeLogin(rechargeBeforeLogin, {
      request: (recharge) => rechargeRequest(recharge, unlocked()),
      restart: () => void flow.beginAgain(),
      keep({ response }, { verdict }) {
        report(`${verdict}_click`);
        if (verdict !== 'success') return {};
        playPaidSound();
        return { networkReference: response?.source_ref_no };
      },
      result: ({ verdict }) => (verdict === 'failure' ? { reference: '' } : {}),
    }),
    'result',
  ],
  rows: (recharge) => [
    Boolean(recharge.networkReference) && ['Network reference', recharge.networkReference],
    ...rechargeRows(recharge),
  ],
  views: { authorise: { back: () => isRefused && flow.leave() } },
});
export const { proceed, restart: anotherRecharge, backPressed } = flow;

interface PaidRecharge extends Recharge {
  networkReference?: string;
}

export function leave(): void {
  report('home_click');
  flow.leave();
}

async function chooseAccount(): Promise<Partial<Recharge> | undefined> {
  const account = chosenAccount('FromAccRow');
  if (account) return { account: account.AccountNo, accountKind: account.Flg };
  if (isUnlocked()) {
    show('FromAccRow');
    offerAccounts('FromAccRow', unlockedAccounts());
    document.getElementById('FromAccRow')!.scrollIntoView({ block: 'nearest' });
  } else {
    await tell('PLQ-INFORMATION', 'You are not allowed for this Recharge.');
    leave();
  }
  return undefined;
}
