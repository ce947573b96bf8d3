import type { AccountRecord } from '../../bank/accounts.ts';
import type { Unlocked } from '../../bank/beforeLogin.ts';
import type { CustomerId, UserId } from '../../bank/ids.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { type DebitAccount, offeredAccount } from '../accounts/debit.ts';
import { onLeaving } from '../navigation/leaving.ts';
import { startIdleTimer, stopIdleTimer } from '../session/idleTimer.ts';
import { belongsTo } from '../session/owners.ts';

/** Who pays: a customer who has logged in, or one who has only proved who they are. */
export interface Payer {
  custId: CustomerId;
  userId: UserId;
  name: string;
  mobile: string;
  email: string;
  pan?: string;
}

export function loggedIn(): Payer {
  const { custId, userId, custName: name, mobNo, eMail: email } = Qzr.custDetails;
  return { custId, userId, name, mobile: mobNo, email };
}

/** How far a proof before the login reaches. */
export interface UnlockRules {
  /** The payment that it is asked for, with its payee and amount. Another one needs a proof of its own. */
  payment?: string;
  /** Further screens that pay from the accounts. */
  paysOn?: ScreenId[];
}

/** Keeps the payer's accounts, and the MPIN, which the payment has to send again. */
export function unlockPayer(
  answer: Unlocked,
  mPin: string,
  { payment, paysOn = [] }: UnlockRules = {},
): void {
  lockOnLeaving(paysOn);
  // Like a session, they must not stay open on a phone that was put down.
  startIdleTimer();
  const { prelogin } = Qzr;
  prelogin.custAccount = answer.AccountDet ?? [];
  prelogin.custEmail = answer.emailId;
  prelogin.custMobNo = answer.MobileNumber;
  prelogin.custPanNo = answer.PanNo;
  prelogin.custName = answer.userName;
  prelogin.mPin = mPin;
  prelogin.payment = payment;
}

/** Whether the accounts are unlocked for this payment. */
export const isUnlockedFor = (payment: string): boolean =>
  Boolean(Qzr.prelogin.mPin) && Qzr.prelogin.payment === payment;

/** The payer who has unlocked their accounts before login. */
export function unlocked(): Payer {
  const { custId, custName = '', custMobNo = '', custEmail = '', custPanNo = '' } = Qzr.prelogin;
  return {
    // Until the login, nobody knows the number of the customer's record.
    custId: custId as string,
    userId: custId,
    name: custName,
    mobile: custMobNo,
    email: custEmail,
    pan: custPanNo,
  };
}

/** The payer's accounts, all that the bank has named. */
export function unlockedAccounts(): DebitAccount[] {
  const accounts: AccountRecord[] = Qzr.prelogin.custAccount ?? [];
  return accounts.map(offeredAccount);
}

/** Returns the payer's MPIN for the one payment that it is kept for, and forgets it. */
export function takeKeptMpin(): string {
  const { mPin = '' } = Qzr.prelogin;
  Qzr.prelogin.mPin = '';
  return mPin;
}

/** What was unlocked for a payment is locked when the customer leaves it, for whatever reason. */
function lockOnLeaving(screens: string[]): void {
  onLeaving((opening) => {
    if (screens.includes(opening)) {
      lockOnLeaving(screens);
      return;
    }
    lockPayer();
    if (!isLoggedIn()) stopIdleTimer();
  });
}

/** The next payer must prove again who they are. */
export function lockPayer(): void {
  Qzr.prelogin.custAccount = [];
  Qzr.prelogin.mPin = '';
  Qzr.prelogin.payment = '';
}

belongsTo('session', {
  forget: () => {
    const { custId } = Qzr.prelogin;
    // The login screen still asks the bank about the user who was selected.
    Qzr.prelogin = { custId };
  },
});
