/** A PIN as the bank keeps it. */
export interface KeptPin {
  pin: string;
  failures: number;
  expired?: boolean;
}

/** What the bank says about a PIN: `loginResponse` in its replies. */
interface PinVerdict {
  status: 'true' | 'false';
  errMsgs: string;
  actErrorMsg: string;
  FailCount: string;
  Nooffailedcounts: string;
  /** Seconds. */
  timeforUserGetLock: string;
}

const allowedFailures = 3;

/** Judges a PIN and counts the wrong ones. Some services send PINs protected: `readPin` gives what was typed. */
export function checkPin(kept: KeptPin, typed: string | undefined): PinVerdict {
  const isLocked = kept.failures >= allowedFailures;
  const isRight = !isLocked && typed === kept.pin;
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

/** Takes a new PIN from a customer who knows the old one, which may have expired. */
export function changePin(kept: KeptPin, typed: string, next: string): PinVerdict {
  const verdict = checkPin({ ...kept, expired: false }, typed);
  kept.failures = Number(verdict.FailCount);
  if (verdict.status === 'true') Object.assign(kept, { pin: next, expired: false });
  return verdict;
}
