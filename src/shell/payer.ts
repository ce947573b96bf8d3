import type { AccountRecord } from '../bank/accounts.ts';
import type { Unlocked } from '../bank/beforeLogin.ts';
import { fernlight } from '../runtime/namespace.ts';
import { type DebitAccount, offeredAccount } from './accounts/debit.ts';
import { onLeaving } from './leaving.ts';
import { belongsTo } from './session/owners.ts';

/** Who pays: the customer who has logged in, or somebody who has only proved who he is. */
export interface Payer {
  custId: string;
  userId: string;
  name: string;
  mobile: string;
  email: string;
  pan?: string;
}

export function loggedIn(): Payer {
  const { custId, userId, custName: name, mobNo, eMail: email } = Qzr.custDetails;
  return { custId, userId, name, mobile: mobNo, email };
}

/**
 * Keeps the payer's accounts, and his MPIN, which the payment has to bring along once more. He may go on to the `screens`
 * without having to prove himself again.
 */
export function unlockPayer(answer: Unlocked, mPin: string, screens: string[] = []): void {
  lockOnLeaving(screens);
  // Nobody finds them open on a phone that was put down, no more than a session.
  fernlight.app.startidletimeout();
  Object.assign(Qzr.prelogin, {
    custAccount: answer.AccountDet ?? [],
    custEmail: answer.emailId,
    custMobNo: answer.MobileNumber,
    custPanNo: answer.PanNo,
    custAadhaarNo: answer.AadhaarNo,
    custName: answer.userName,
    mPin,
  });
}

/** The payer who has proved himself before login. */
export function unlocked(): Payer {
  const { custId, custName = '', custMobNo = '', custEmail = '', custPanNo = '' } = Qzr.prelogin;
  return {
    custId,
    userId: custId,
    name: custName,
    mobile: custMobNo,
    email: custEmail,
    pan: custPanNo,
  };
}

/** His accounts, all that the bank has named. */
export function unlockedAccounts(): DebitAccount[] {
  const accounts: AccountRecord[] = Qzr.prelogin.custAccount ?? [];
  return accounts.map(offeredAccount);
}

/** The payer's MPIN, for the one payment that it is kept for. It is forgotten with this. */
export function takeKeptMpin(): string {
  const { mPin = '' } = Qzr.prelogin;
  Qzr.prelogin.mPin = '';
  return mPin;
}

/** Whatever leads the customer away, what was unlocked stays with the payment. */
function lockOnLeaving(screens: string[]): void {
  onLeaving((opening) => {
    if (screens.includes(opening)) {
      lockOnLeaving(screens);
      return;
    }
    lockPayer();
  });
}

/** Whoever pays next has to prove himself anew. */
export function lockPayer(): void {
  Object.assign(Qzr.prelogin, { custAccount: [], mPin: '' });
}

belongsTo('session', {
  forget: () => {
    const { custId } = Qzr.prelogin;
    // The login screen still asks the bank about the user who was in front.
    Qzr.prelogin = { custId };
  },
});
