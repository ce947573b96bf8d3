import { readPin } from '../../src/shell/credentials/cipher';

/** A PIN as the bank keeps it. */
export interface KeptPin {
  pin: string;
  failures: number;
  expired?: boolean;
}

/** What the bank says about a PIN: `loginResponse` in its replies. */
export interface PinVerdict {
  status: 'true' | 'false';
  errMsgs: string;
  actErrorMsg: string;
  FailCount: string;
  Nooffailedcounts: string;
  /** Seconds. */
  timeforUserGetLock: string;
}

const allowedFailures = 3;

/** Judges a PIN that came protected for a customer, and counts the wrong ones. */
export function checkPin(kept: KeptPin, sent: string, customerId: string): PinVerdict {
  const isLocked = kept.failures >= allowedFailures;
  const isRight = !isLocked && readPin(sent, customerId) === kept.pin;
  kept.failures = isRight ? 0 : kept.failures + 1;
  return {
    status: isRight && !kept.expired ? 'true' : 'false',
    errMsgs: isRight && kept.expired ? 'Password has expired, Please change your password' : '',
    actErrorMsg: '',
    FailCount: String(kept.failures),
    Nooffailedcounts: String(allowedFailures),
    timeforUserGetLock: '1800',
  };
}
