import { offerDebitAccounts } from '../../kit/accounts/chooser';
import type { Outcome } from '../../kit/authorise/outcome';
import { isCovered } from '../../kit/order/balance';
import { orderRoad } from '../../kit/order/order';
import { paintRows } from '../../kit/rows/rows';
import { leaveTo } from '../../kit/views/wayOut';
import { fernlight } from '../../runtime/namespace';
import { store } from '../../runtime/store';
import { chosenAccount } from '../../shell/accounts/chosen';
import { fetchRelationTypes } from '../../shell/accounts/relations';
import { formatNumber } from '../../shell/amounts';
import { chooseBiller } from '../../shell/billers/master';
import { asList } from '../../shell/callBank';
import { loggedIn } from '../../shell/payer';
import { ask } from '../../shell/question';
import {
  type BillPayment,
  fetchBill,
  isFetched,
  paymentForm,
  paymentRequest,
  paymentRows,
  type Receipt,
  readPayment,
  receiptRows,
  showBill,
} from './shared/payment';
import { type RegisteredBill, viewBillsBillDesk } from './shared/registeredBills';

const form = paymentForm();

const road = orderRoad<BillPayment>({
  steps: [
    'form',
    form.read,
    getBill,
    ({ warning }) => warning === undefined || ask(warning),
    offerAccounts,
    showBill,
    'bill',
    readPayment,
    ({ account, amount }) => isCovered(account, amount),
    'confirm',
    {
      flow: 'payBill',
      request(payment) {
        const request = paymentRequest(payment, loggedIn());
        // Whoever registers the biller afterwards needn't type it all again.
        store('BBPSFetchData', request.additionalData);
        return { ...request, TXN_Amt: formatNumber(payment.amount) };
      },
      read: readAnswer,
      movesMoney: true,
      titles: {
        success: 'Payment Successful',
        pending: 'Payment Success Biller Status Pending',
        failure: 'Payment Failed',
      },
      events: {
        opened: ['instant_bill_payment', 'bbps_instant_bill_confirm_click'],
        submitted: ['instant_bill_payment_authentication', 'bbps_instant_bill_auth_click'],
      },
      keep(receipt: Receipt, { look }) {
        report(
          look === 'failure' ? 'bill_failed' : 'bill_successful',
          look === 'failure' ? '_failed' : '_successful',
        );
        if (look === 'failure') return {};
        if (look === 'success') fernlight.app.common.BharatConnectAudioPlay();
        return { receipt };
      },
      result: ({ look, reason }) => ({ reason: look === 'failure' ? reason : whatFollows }),
    },
    'result',
    (payment) => {
      paintRows('receiptRows', receiptRows(payment, loggedIn()));
      return true;
    },
    'receipt',
  ],
  rows: paymentRows,
  exit: goBack,
  forget: () => {
    for (const key of ['INSTABILLFORREGBILL', 'REGBILLERDATA']) store(key, '');
  },
  views: {
    confirm: { title: 'Confirm', back: 'form' },
    receipt: { title: 'Payment Receipt', back: () => leave() },
  },
});
export const { proceed, restart: CancelBill, leave, backPressed } = road;

/** The result leads on to the receipt. */
export const fetchAnotherBill = proceed;

const isFromBills = (): boolean => fernlight.plugin.retrieve('INSTANTBILLPAY') === 'ViewPayBills';

function goBack(): void {
  const home = { screen: 'UtilityBillPayment' };
  // Of the registered bills one may have been paid.
  if (isFromBills()) void viewBillsBillDesk(() => leaveTo(home));
  else leaveTo({ ...home, keys: ['INSTANTBILLPAY'] });
}

function getBill(payment: BillPayment): ReturnType<typeof fetchBill> {
  report('get_bill_click');
  if (!isFetched(payment.biller)) report('bill_submit_click');
  return fetchBill(payment, loggedIn());
}

const whatFollows =
  'Payment is successful, the biller will update the status on their portal within 4 working days from the date of successful payment';

interface Answer extends Receipt {
  status?: string;
  error?: string;
  exectime?: string;
}

/** The money has left with every success; whether the biller has it may be open. */
function readAnswer({ status, error, exectime, billDeskUrnNo, response }: Answer): Outcome | undefined {
  if (status === 'failure') return { look: 'failure', reason: error, time: exectime };
  if (status !== 'success') return undefined;
  const look = response?.biller_status === 'SUCCESS' ? 'success' : 'pending';
  return { look, reference: billDeskUrnNo, time: exectime };
}

function report(event: string, step = ''): void {
  fernlight.app.common.setGACustEvntScr(`instant_bill_payment${step}`, `bbps_instant_${event}`);
}

export function load_InstantBillPayment(): void {
  chooseBiller(undefined);
  // A favourite only leads here. The next transfer would take it for its own.
  for (const key of ['AddBillerDetails', 'SCRNAME', 'PRELOGINBILLER', 'FAVTRANS']) store(key, '');
}

export async function InstantBillPayment_Shown(): Promise<void> {
  const { app, plugin } = fernlight;
  app.appUtilitiesInit();
  store('QZR-AUTH-SCR-BACK', 'InstantBillPayment');
  // A bill that was left through the home control is still there when another screen leads here.
  if (plugin.retrieve('INSTABILLFORREGBILL') === 'ViewPayBills' && isFromBills()) {
    void AutoloadDetailsinInsta(plugin.retrieve('REGBILLERDATA'));
  }
  await offerAccounts();
}

/** Fills the form with a biller whom the customer has registered. */
function AutoloadDetailsinInsta({ billerObj, billeraccount }: RegisteredBill): Promise<boolean> {
  return form.fill(asList(billerObj)[0], billeraccount.authenticators);
}

/** Offers the accounts to pay from, unless they are there. Without them there is no way on. */
async function offerAccounts(): Promise<boolean> {
  if (chosenAccount('FromAccRow')) return true;
  const relations = await fetchRelationTypes();
  const refusal = 'You are not allowed for this Payment.';
  return relations !== undefined && offerDebitAccounts('FromAccRow', relations, { refusal, refused: leave });
}

export function addBiller(): void {
  store('AddBillerDetails', road.order.biller);
  store('SCRNAME', 'InstantBillPayment');
  fernlight.util.launchScreen('AddBillerBBPS', 9);
}
