/*
 * Pays a bill for a customer who has logged in. The flow reads the form, looks the bill up, shows
 * it, checks the balance, has the payment confirmed and ends with result and receipt, while one
 * draft collects what each step adds. The form may start filled from a registered bill or a
 * favourite that another screen has handed over. From the result, the biller can be kept as a
 * favourite or passed on for registration.
 */
import type { Biller, ParameterValue } from '../../bank/billerRecords.ts';
import { payBill } from '../../bank/billers.ts';
import type { Favourite } from '../../bank/favourites.ts';
import { isAccepted } from '../../kit/authorise/outcome.ts';
import { collectParameters } from '../../kit/billers/parameters.ts';
import { offerFavourite } from '../../kit/favourites/favourites.ts';
import { isCovered } from '../../kit/order/balance.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { sentAmount } from '../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import { loadBillers } from '../../shell/billers/master.ts';
import { loggedIn } from '../../shell/payments/payer.ts';
import { ask } from '../../shell/question.ts';
import { knownBiller } from './shared/lookUps.ts';
import {
  type BillPayment,
  billPaymentRequest,
  findBill,
  isFetched,
  keepReceipt,
  offerBillPayers,
  paymentForm,
  paymentRows,
  readBillPayment,
  seenInPayments,
  showBill,
  showReceipt,
  tellGone,
} from './shared/payment.ts';
import { billerOf } from './shared/registeredBills.ts';
import { addition, instantPayment } from './shared/screens.ts';

const form = paymentForm();

/**
 * Names in `steps` are views, and the functions between them do the work before the next view.
 * Their order matters: getBill needs the biller that form.read supplies, and isCovered needs the
 * account and amount from readBillPayment.
 */
const flow = orderFlow<BillPayment>({
  steps: [
    'form',
    form.read,
    getBill,
    ({ warning }) => warning === undefined || ask(warning),
    (): Promise<boolean> => offerBillPayers(leave),
    showBill,
    'bill',
    readBillPayment,
    ({ account, amount }) => isCovered(account, amount),
    'confirm',
    order(payBill, {
      request(payment: BillPayment) {
        // This service expects the amount as the customer reads it, with separators.
        const amount = sentAmount(payment.amount)!;
        // Replaces the amount in a copy, so the payment itself keeps the plain amount that `sum`
        // and favouriteOf use.
        return billPaymentRequest({ ...payment, amount }, loggedIn());
      },
      sum: ({ amount }) => amount,
      kind: 'money',
      seenIn: seenInPayments,
      titles: {
        success: 'Payment Successful',
        pending: 'Payment Success Biller Status Pending',
        failure: 'Payment Failed',
      },
      events: {
        opened: ['instant_bill_payment', 'bbps_instant_bill_confirm_click'],
        submitted: ['instant_bill_payment_authentication', 'bbps_instant_bill_auth_click'],
      },
      keep(receipt, outcome) {
        // The ending serves both names: an accepted payment reports the step
        // `instant_bill_payment_successful` with the event `bbps_instant_bill_successful`.
        const end = isAccepted(outcome) ? '_successful' : '_failed';
        report(`bill${end}`, end);
        return keepReceipt(receipt, outcome);
      },
      // Only a full success gets the note on the biller's four days; a pending payment has its own
      // title and no such reason.
      result: ({ verdict }) => (verdict === 'success' ? { reason: whatFollows } : {}),
    }),
    (payment, { verdict }) => {
      // Comparing biller IDs alone decides this, so another account with the same biller counts as
      // registered too. The favourite's offer isn't awaited, so the result needn't wait for it.
      showIf(!isRegistered(payment), 'addBiller');
      if (verdict === 'success') void offerFavourite(favouriteOf(payment), { isRepeatable: true });
      return true;
    },
    'result',
    (payment) => showReceipt(payment, loggedIn()),
    'receipt',
  ],
  rows: paymentRows,
  views: {
    confirm: { back: 'form' },
    receipt: { title: 'Payment Receipt', back: () => leave() },
  },
});
export const { proceed, leave, backPressed } = flow;

/** The result leads to the receipt. */
export const fetchAnotherBill = proceed;

/** A customer who came from a registered bill may have selected another biller here. */
const isRegistered = ({ biller }: BillPayment): boolean =>
  instantPayment.given()?.bill?.billeraccount.billerid === biller.billerid;

/**
 * Reports one event for each look-up and a second one for billers whose bill isn't fetched, before
 * the look-up starts.
 */
function getBill(payment: BillPayment): ReturnType<typeof findBill> {
  report('get_bill_click');
  if (!isFetched(payment.biller)) report('bill_submit_click');
  return findBill(payment, loggedIn());
}

/**
 * Keeps only the first parameter, as `field3` and `field4`; fillFavourite reads `field4` back, so
 * the two must agree. An empty legal name gives way to the biller's name.
 */
function favouriteOf({ biller, parameters: [first], account, amount }: BillPayment): Favourite {
  return {
    custid: loggedIn().custId,
    moduletype: 'IBP',
    fromaccount: account,
    toaccount: biller.billerid,
    amount: Number(amount),
    field1: biller.biller_legal_name || biller.biller_name,
    field2: biller.billerid,
    field3: first?.parameter.parameter_name,
    field4: first?.value,
  };
}

const whatFollows =
  'Payment is successful, the biller will update the status on their portal within 4 working days from the date of successful payment';

function report(event: string, step = ''): void {
  reportStep(`instant_bill_payment${step}`, `bbps_instant_${event}`);
}

/**
 * Fills the form first and offers the accounts last. With nothing handed over, the form stays as
 * it is and only the accounts are offered.
 */
export async function load_InstantBillPayment(): Promise<void> {
  const { bill, favourite } = instantPayment.given() ?? {};
  if (bill) await fillKnown(billerOf(bill), bill.billeraccount.authenticators);
  if (favourite) await fillFavourite(favourite);
  await offerBillPayers(leave);
}

/** Fills the form with a favourite bill. Older favourites name the biller only as the payee. */
async function fillFavourite({ toaccount, field4 = '' }: Favourite): Promise<void> {
  if (!(await loadBillers())) return;
  const biller = knownBiller(toaccount);
  // Only the first parameter can be filled. For a biller with three, `others` holds two and the
  // hint about missing details shows; with one, it stays hidden. An unknown biller leaves `values`
  // undefined, and fillKnown tells the customer instead.
  const [first, ...others] = biller?.authenticators ?? [];
  const values = first && [{ parameter_name: first.parameter_name, value: field4 }];
  showIf((await fillKnown(biller, values)) && others.length > 0, 'missingDetails');
}

const fillKnown = (biller: Biller | undefined, values?: ParameterValue[]): Promise<boolean> =>
  biller ? form.fill(biller, values) : tellGone();

/** The customer needn't type everything again. */
export function addBiller(): void {
  // Reads the flow's draft, so it needs a payment whose form has been read.
  const { biller, parameters } = flow.draft;
  addition.open({ biller, authenticators: collectParameters(parameters) });
}
