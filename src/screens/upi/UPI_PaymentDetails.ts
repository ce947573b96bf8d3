import type { PaymentLaunch } from '../../bank/upi.ts';
import { fillField } from '../../kit/field/values.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { unsigned } from '../../shell/amounts/amountTexts.ts';
import { openScreen, returnTo } from '../../shell/navigation/screens.ts';
import { beginPayment } from '../../shell/payments/askedPayments.ts';
import { idOf, takeWaitingPayment, waitingPayment } from './shared/launches.ts';

const fields: ElementId[] = ['amount', 'remarks'];
const input = (id: ElementId) => document.getElementById(id) as HTMLInputElement;

/** The payment shown here. Another app may request the next one while this page is still open. */
let launch: Partial<PaymentLaunch> = {};

export function UPI_PaymentDetails_Shown(): void {
  launch = waitingPayment() ?? {};
  // If the other app asks again, the customer keeps what they have typed. The answer comes after the login.
  beginPayment(idOf(launch), () => {});
  const { payeeName = '', payeeAddr = '', paymentAmt = '', remarks = '', typed = [] } = launch;
  if (launch.isATMiccwFlow === 'Y') setText('header_title', 'ATM Cash Withdrawal');
  setText('payeeName', payeeName);
  setText('payeeAddress', payeeAddr);
  const asked: Record<ElementId, string | undefined> = {
    amount: unsigned(paymentAmt),
    remarks: remarks.trim(),
  };
  for (const [id, text] of Object.entries(asked)) {
    input(id).disabled = Boolean(text) && !typed.includes(id);
    fillField(id, text);
  }
}

/** Keeps what the customer sees here, for the payment after the login. */
function PaymentConfirmation(): void {
  launch.paymentAmt = typedIn('amount');
  launch.remarks = typedIn('remarks');
  launch.typed = fields.filter((id) => !input(id).disabled);
  openScreen('Login');
}

export const upiPayDtl = { PaymentConfirmation };

export const backPressed = wayBack(() => {
  const { launchType, typed } = launch;
  // A customer who has already been at the login no longer needs the camera.
  returnTo(launchType === 'QR' && !typed ? 'UPI_QRScanner' : 'Login');
  if (waitingPayment() === launch) takeWaitingPayment();
});
