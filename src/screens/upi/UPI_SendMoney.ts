import type { Verdict } from '../../bank/service.ts';
import type { PaymentLaunch } from '../../bank/upi.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { fillField } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { offerAgain } from '../../kit/result/tryAgain.ts';
import { setText } from '../../runtime/page/text.ts';
import { formatNumber, rupees } from '../../shell/amountTexts.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { beginPayment, settlePayment } from '../../shell/askedPayments.ts';
import { returnTo } from '../../shell/screens.ts';
import { ways } from './payBy.ts';
import { hasPin, linkedAccounts } from './shared/accounts.ts';
import { askedBy, isAmountFixed, isLatestPayment } from './shared/launches.ts';
import { findPayee } from './shared/lookups.ts';
import { showPaid, wordToCaller } from './shared/paidView.ts';
import { chosenLinkedAccount, offerLinkedAccounts, payerRows } from './shared/payers.ts';
import { readUpiPayment } from './shared/paymentFields.ts';
import { payByUpi, type UpiPayment, type UpiPaymentOutcome } from './shared/payments.ts';
import { offerUpi } from './shared/registration.ts';
import { codeScanner, launchedPayment } from './shared/screens.ts';

/** What the code or the link asks for. */
let launch: Partial<PaymentLaunch> = {};

const home = launchedPayment.given()?.home;

export const { proceed, leave, backPressed } = orderFlow<UpiPayment>({
  steps: ['form', readForm, findName, reportConfirmation, 'confirm', pay, 'result'],
  rows: ({ account, payee, amount, remarks }) => [
    ['Pay to', payee.name],
    ['UPI ID', payee.address],
    ...payerRows(account),
    ['Remarks', remarks],
    ['Amount', rupees(amount), { total: true }],
  ],
  exit: () => returnTo(home ?? 'UPI_Menu'),
  again: 'confirm',
});

export async function UPI_SendMoney_Shown(): Promise<void> {
  launch = launchedPayment.given()?.launch ?? {};
  if (!launch.payeeAddr) {
    restart();
    return;
  }
  beginPayment(askedBy(launch));
  showLaunch();
  const accounts = await fetchFor('payerFailed', linkedAccounts);
  const payers = accounts.filter(hasPin);
  if (payers.length > 0) offerLinkedAccounts('payer', payers);
  else if (accounts.length > 0) {
    await offerUpi({ text: 'To pay, one of your accounts needs a UPI PIN.', yes: 'Set UPI PIN' });
  } else await offerUpi({ text: 'VPA not available. Please add VPA to transfer', yes: 'Add_VPA' });
}

/** The camera looks for the next code. */
export function restart(): void {
  codeScanner.open(home);
}

const isCash = () => launch.isATMiccwFlow === 'Y';

function showLaunch(): void {
  const { payeeName = '', payeeAddr = '', paymentAmt = '', remarks = '', typed = [] } = launch;
  setText('header_title', isCash() ? 'ATM Cash Withdrawal' : 'Scan & Pay');
  setText(
    'payNotice',
    isCash()
      ? 'You are trying to Send Money for ATM Cash Withdrawal'
      : 'Your Funds will be transferred immediately once you enter the credentials',
  );
  setText('payeeName', payeeName);
  setText('payeeAddress', payeeAddr);
  lock('amount', isAmountFixed(launch));
  lock('remarks', !typed.includes('remarks') && remarks.trim() !== '');
  fillField('amount', formatNumber(paymentAmt));
  fillField('remarks', remarks.trim());
}

function lock(field: string, isFixed: boolean): void {
  (document.getElementById(field) as HTMLInputElement).disabled = isFixed;
}

function readForm(): Partial<UpiPayment> | undefined {
  const account = chosenLinkedAccount('payer');
  const typed = readUpiPayment('', launch.minPaymentAmt);
  const payee = { address: launch.payeeAddr ?? '' };
  return account && typed && { account, payee, ...typed };
}

async function findName({ account, payee }: UpiPayment): Promise<Partial<UpiPayment> | undefined> {
  const found = await findPayee(payee.address, { payer: account, name: launch.payeeName });
  return found && { payee: { ...payee, name: found['@maskName'] } };
}

function reportConfirmation(): true {
  reportTap('upi_scan_pay_confirm');
  return true;
}

/** What a customer at a cash machine reads. */
const cashTexts: Record<Verdict, string> = {
  success: 'Your ATM cash withdrawal was successful. Please collect your money from the ATM.',
  pending:
    'Your ATM cash withdrawal was Pending. Please check your account statement for the transaction status or contact your bank for assistance.',
  failure: 'Your ATM cash withdrawal was failed. Please check your account statement.',
};

async function pay(payment: UpiPayment): Promise<boolean> {
  const { typed, ...asked } = launch;
  const paid = await payByUpi({ ...payment, launch: asked }, { answered: settle(launch) });
  if (!paid) return false;
  const isForApp = launch.launchType === 'INTENT';
  // The app or cash machine has got its answer, and a code's transaction ID is valid only once.
  const isForOnce = isForApp || isCash() || Boolean(launch.tranID);
  if (isForOnce) offerAgain();
  if (!isForApp && paid.verdict === 'success') reportStep('upi_scan_pay_success');
  showPaid(paid, payment, ways.VPA.lines, { reasons: isCash() ? cashTexts : {} });
  return true;
}

/** Notes the outcome, and tells it to the app that has requested the payment. */
const settle =
  (own: Partial<PaymentLaunch>) =>
  (paid?: Pick<UpiPaymentOutcome, 'verdict' | 'reply'>): void => {
    const response = own.launchType === 'INTENT' && paid && wordToCaller(paid);
    const answer = () => {
      if (response) void askPhone('nativeServiceExt', { action: 'UPI_INTENT_RESPONSE', response });
    };
    settlePayment(askedBy(own), paid, answer);
    // If another app has requested a payment since, it would take this for the outcome of its own.
    if (isLatestPayment(own)) answer();
  };
