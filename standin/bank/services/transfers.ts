import { hundredths } from '../../../src/shell/money';
import { authorised } from '../authorised';
import { credit, debit } from '../ledger';
import type { Phone } from '../phone';
import { Refusal, type Services } from '../service';

interface Transfer {
  FromAcc: string;
  ToAcc: string;
  TranAmt: string;
  Remarks?: string;
}

let transfers = 0;

/** Between accounts of this bank. Money for another customer's account only leaves. */
function transferWithin({ FromAcc, ToAcc, TranAmt, Remarks }: Transfer, phone: Phone): object {
  const exectime = new Date().toLocaleString('en-IN');
  const amount = hundredths(TranAmt);
  const text = Remarks || 'Transfer';
  try {
    debit(phone.ledger, FromAcc, amount, text);
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return { status: 'failure', error: 'transfer failed', exectime };
  }
  if (phone.ledger.some(({ number }) => number === ToAcc)) credit(phone.ledger, ToAcc, amount, text);
  transfers += 1;
  return { status: 'success', transUrnNo: `MAVR${String(transfers).padStart(8, '0')}`, exectime };
}

export const transferServices: Services = {
  ThreeFactorAuth_ValidateTransaction: authorised(transferWithin),
};
