/*
 * Pays a bill for a customer who hasn't logged in. The flow reads the form, has the customer prove
 * who they are, and only then looks up the bill and offers the unlocked accounts. Confirmation,
 * payment, result and receipt follow. Where the proof can't be used further, the flow begins again
 * from the form, and small reporting steps between the others record the customer's progress.
 */
import { mpinUnlocksBills } from '../../appconfig/bank/billers.ts';
import type { Biller } from '../../bank/billerRecords.ts';
import { payBillBeforeLogin, unlockForBill } from '../../bank/billers.ts';
import { offerAccounts } from '../../kit/accounts/chooser.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { payBeforeLogin } from '../../kit/order/beforeLogin.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { reportStep } from '../../shell/analytics.ts';
import { loadBillers } from '../../shell/billers/master.ts';
import { playPaidSound } from '../../shell/device/sound.ts';
import { convertStringToBase64 } from '../../shell/formats/texts.ts';
import { follow } from '../../shell/links/following.ts';
import { unlocked, unlockedAccounts } from '../../shell/payments/payer.ts';
import { tell } from '../../shell/question.ts';
import { askMpinToUnlock } from './mpinProof.ts';
import {
  type BillPayment,
  billPaymentRequest,
  findBill,
  paymentForm,
  paymentRows,
  readBillPayment,
  showBill,
  showReceipt,
} from './shared/payment.ts';

const form = paymentForm({
  async all() {
    // Leaves out two categories, so a biller of "DTH" is never offered here, while one of any
    // other category stays. If the billers can't be loaded, the answer is undefined instead of a
    // list.
    const isListed = ({ biller_category }: Biller) => !['DTH', 'Mobile Prepaid'].includes(biller_category);
    return (await loadBillers()) ? gBillerList.filter(isListed) : undefined;
  },
});

/**
 * The order of the steps matters: unlocked() and unlockedAccounts() are read only after the
 * unlocking step. hasAccount comes before findBill, so a customer without accounts leaves before
 * any look-up.
 */
const flow = orderFlow<BillPayment>({
  steps: [
    'form',
    reported('getbill'),
    form.read,
    {
      ...order(unlockForBill, {
        // Sends nothing of the bill. When `mpinUnlocksBills` is set, the `service` spread in last
        // takes precedence, and the MPIN is asked for instead.
        request: () => ({}),
        kind: 'inquiry',
        refused: 'leave',
        events: { left: eventOf('3facancel') },
      }),
      ...(mpinUnlocksBills && { service: () => askMpinToUnlock(() => void flow.beginAgain()) }),
    },
    hasAccount,
    // Without a bill, customers must prove who they are again, so they start again.
    async (payment) => (await findBill(payment, unlocked())) || 'again',
    (payment) => {
      // Waits until the bill is found, so the accounts are offered just before the view that needs
      // them.
      offerAccounts('FromAccRow', unlockedAccounts());
      return showBill(payment);
    },
    'bill',
    reported('submit'),
    readBillPayment,
    ({ account, amount }) => isCovered(account, amount),
    'confirm',
    reported('confirm'),
    payBeforeLogin(payBillBeforeLogin, {
      request: (payment) => billPaymentRequest(payment, unlocked(), unlocked()),
      restart: () => void flow.beginAgain(),
      keep(receipt, { verdict }) {
        // A debited payment is reported as a failure, and other verdicts under their own name:
        // "success" gives `pre_login_bbps_success_click`. The sound is for full success only.
        report(verdict === 'debited' ? 'failure' : verdict);
        if (verdict === 'success') playPaidSound();
        return { receipt };
      },
    }),
    'result',
    reported('viewreceipt'),
    (payment) => showReceipt(payment, unlocked()),
    'receipt',
  ],
  rows: paymentRows,
  exit: { screen: 'Login' },
  views: {
    receipt: { title: 'Payment Receipt', back: () => flow.leave() },
  },
});
export const { proceed, backPressed } = flow;

/** The result leads to the receipt. */
export const fetchAnotherBill = proceed;

/**
 * Uses one name for both screen and event: "getbill" gives `pre_login_bbps_getbill_click` twice.
 */
function eventOf(step: string): [screen: string, event: string] {
  const event = `pre_login_bbps_${step}_click`;
  return [event, event];
}

function report(step: string): void {
  reportStep(...eventOf(step));
}

/**
 * Makes a step that reports and then returns true, so reporting never holds up the flow.
 */
function reported(step: string): () => true {
  return () => {
    report(step);
    return true;
  };
}

/** A customer with no account to pay from needn't wait for the bill. */
async function hasAccount(): Promise<true | 'leave'> {
  if (unlockedAccounts().length > 0) return true;
  await tell('PLQ-INFORMATION', 'You are not allowed for this Payment.');
  return 'leave';
}

/**
 * Reports the tap on Done before leaving; going back from the receipt calls flow.leave directly
 * and skips this report.
 */
export function leave(): void {
  report('home');
  flow.leave();
}

/** Only customers who have logged in can register a biller. */
export function addBiller(): void {
  void follow({ action: convertStringToBase64('addBiller') }, { fromStart: true });
}
