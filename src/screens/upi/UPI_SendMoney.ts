/*
 * Pays what a scanned code or another app's link asks for. The launch is read once, as the module
 * loads, and then decides the title, which fields the customer may change and whether the order
 * can be repeated. On showing, the screen registers the payment if an app asked for it, fills the
 * form and offers the accounts that have a UPI PIN. The steps then read the form, look up the
 * payee and hand the draft together with the launch to payByUpi, whose answer goes to
 * settlePayment.
 */
import type { Verdict } from '../../bank/service.ts';
import type { Outcome } from '../../kit/authorise/outcome.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { fillField } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import type { Result } from '../../kit/result/result.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { setText } from '../../runtime/page/text.ts';
import { rupees, unsigned } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { beginPayment, settlePayment } from '../../shell/payments/askedPayments.ts';
import { tell } from '../../shell/question.ts';
import { ways } from './payBy.ts';
import { hasPin, linkedAccounts } from './shared/accounts.ts';
import { idOf, tellApp } from './shared/launches.ts';
import { findPayee } from './shared/lookups.ts';
import { bookedRows } from './shared/paidView.ts';
import { addressRows, chosenLinkedAccount, offerLinkedAccounts } from './shared/payers.ts';
import { readUpiPayment } from './shared/paymentFields.ts';
import { payByUpi, type UpiPayment } from './shared/payments.ts';
import { codeScanner, launchedPayment } from './shared/screens.ts';

/** What the code or the link asks for, and where the customer goes afterwards. */
const { launch = {}, home } = launchedPayment.given() ?? {};
const isForApp = launch.launchType === 'INTENT';
const isCash = launch.isATMiccwFlow === 'Y';
const title = isCash ? 'ATM Cash Withdrawal' : 'Scan & Pay';

export const { proceed, leave, backPressed } = orderFlow<UpiPayment>({
  steps: [
    'form',
    readForm,
    findName,
    reportConfirmation,
    'confirm',
    {
      ...payByUpi,
      request: (payment) => ({ ...payment, launch }),
      // Must use the same id as beginPayment, which ties this answer to the callback registered
      // for the app.
      answered: (outcome, reply) => settlePayment(idOf(launch), outcome, reply),
      result: showOutcome,
    },
    'result',
  ],
  rows: ({ account, payee, amount, remarks }) => [
    ['Pay to', payee.name],
    ['UPI ID', payee.address],
    ...addressRows('Pay from', account),
    ['Remarks', remarks],
    ['Amount', rupees(amount), { total: true }],
  ],
  // Customers at a cash machine read what they are doing until the end.
  views: { confirm: { title } },
  exit: () => returnTo(home ?? 'UPI_Menu'),
  // The app or cash machine gets one answer, and a code's transaction ID is valid only once.
  again: isForApp || isCash || launch.tranID ? null : 'confirm',
});

export async function UPI_SendMoney_Shown(): Promise<void> {
  // An empty launch, as when nothing was given, has no payee to pay, so the camera opens instead.
  if (!launch.payeeAddr) {
    restart();
    return;
  }
  // Begun before the accounts are awaited, so the callback is in place whatever comes of them.
  if (isForApp) beginPayment(idOf(launch), (verdict, reply) => tellApp(launch, verdict, reply));
  showLaunch();
  const accounts = await fetchFor('payerFailed', linkedAccounts);
  const payers = accounts.filter(hasPin);
  if (payers.length > 0) {
    offerLinkedAccounts('payer', payers);
    return;
  }
  await tell(
    'PLQ-ERROR-001',
    accounts.length > 0
      ? 'To pay, one of your accounts needs a UPI PIN.'
      : 'VPA not available. Please add VPA to transfer',
  );
  leave();
}

/** The camera looks for the next code. */
export function restart(): void {
  // `home` goes along so that a logged-in customer who leaves the camera gets back there; without
  // it the scanner falls back to UPI_Menu.
  codeScanner.open(home);
}

function showLaunch(): void {
  const { payeeName = '', payeeAddr = '', paymentAmt = '', minPaymentAmt, remarks = '', typed = [] } = launch;
  setText('header_title', title);
  setText(
    'payNotice',
    isCash
      ? 'You are trying to Send Money for ATM Cash Withdrawal'
      : 'Your Funds will be transferred immediately once you enter the credentials',
  );
  setText('payeeName', payeeName);
  setText('payeeAddress', payeeAddr);
  const [amount, least] = [hundredths(paymentAmt), hundredths(minPaymentAmt)];
  // With a request for 250, the amount is locked if there is no minimum or if the minimum is also
  // 250. With a minimum of 100 it stays open, since the customer may pay another amount. Comparing
  // hundredths rather than texts makes "250" and "250.00" equal.
  lock('amount', !typed.includes('amount') && amount > 0 && (!(least > 0) || least === amount));
  // PaymentConfirmation writes what the customer typed into the launch and lists those fields in
  // `typed`. Without this test their own words would look like part of the request and be locked
  // after the login.
  lock('remarks', !typed.includes('remarks') && remarks.trim() !== '');
  fillField('amount', unsigned(paymentAmt));
  fillField('remarks', remarks.trim());
}

function lock(field: ElementId, isFixed: boolean): void {
  (document.getElementById(field) as HTMLInputElement).disabled = isFixed;
}

function readForm(): UpiPayment | undefined {
  const account = chosenLinkedAccount('payer');
  const filled = readUpiPayment('', launch.minPaymentAmt);
  // The fallback only satisfies the type, as UPI_SendMoney_Shown turns away a launch without an
  // address.
  const payee = { address: launch.payeeAddr ?? '' };
  return account && filled && { account, payee, ...filled };
}

async function findName({ account, payee }: UpiPayment): Promise<Partial<UpiPayment> | undefined> {
  const found = await findPayee(payee.address, { payer: account, name: launch.payeeName });
  // The name found wins over the one in the launch, which is used only when the found name is
  // empty. If no payee is found, the result is undefined.
  return found && { payee: { ...payee, name: found['@maskName'] || launch.payeeName } };
}

/**
 * Stands after findName, so that it counts customers whose payee has been looked up. It returns
 * true because it has nothing to add to the draft.
 */
function reportConfirmation(): true {
  reportTap('upi_scan_pay_confirm');
  return true;
}

/** What a customer at a cash machine reads. */
const cashTexts: Partial<Record<Verdict, string>> = {
  success: 'Your ATM cash withdrawal was successful. Please collect your money from the ATM.',
  pending:
    'Your ATM cash withdrawal was Pending. Please check your account statement for the transaction status or contact your bank for assistance.',
  failure: 'Your ATM cash withdrawal was failed. Please check your account statement.',
};

function showOutcome(outcome: Outcome, payment: UpiPayment): Partial<Result> {
  const { verdict, reason } = outcome;
  // The payee of a launch is given by a UPI address, so the lines are those of VPA, without a
  // choice as in UPI_QuickSend.
  const rows = bookedRows(outcome, payment, ways.VPA.lines);
  if (!isForApp && verdict === 'success') reportStep('upi_scan_pay_success');
  if (!isCash) return { rows };
  // For a success or a pending payment this is false, which Row allows, and no reason is added.
  // For a failure the reason moves into a row, because the text for the cash machine takes its
  // place above.
  const why: Row = verdict === 'failure' && ['Error description', reason];
  return { reason: cashTexts[verdict], rows: [...rows, why] };
}
