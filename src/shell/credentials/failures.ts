import type { CredentialFailure } from '../../bank/authorisation.ts';
import type { UserId } from '../../bank/ids.ts';
import { findFunction } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isBeforeLogin, isLoggedIn } from '../../runtime/server/mark.ts';
import { screenWith } from '../navigation/given.ts';
import { returnTo } from '../navigation/screens.ts';
import { ask, type Labels, tell } from '../question.ts';
import { endAtLogin } from '../session/end.ts';
import { activeUser } from '../users/activeUser.ts';
import { type Credential, explainFailure, type Remedy } from './failureTable.ts';

interface Expired {
  /** Set if the customer can't log in before the change. */
  customerId?: UserId;
  /** The expired PIN has interrupted something else. */
  hasInterrupted?: boolean;
}
const newMpin = screenWith<Expired>('ChangePIN');
const newLoginPin = screenWith<Expired>('ChangePassword');

/** For the screens that change a PIN: the expired one, if that is why they have opened. */
export const expiredPin = (): Expired => newMpin.given() ?? newLoginPin.given() ?? {};

const labels: Record<Remedy, Labels> = {
  change: { yes: '\u00a0Change\u00a0', no: '\u00a0Cancel\u00a0' },
  unlock: { yes: '\u00a0Unlock\u00a0', no: '\u00a0Cancel\u00a0' },
};

const answers: Record<Credential, Record<Remedy, (agreed: boolean) => void>> = {
  mpin: { change: changeMpin, unlock: unlockMpin },
  loginPin: { change: changeLoginPin, unlock: unlockLoginPin },
};

/**
 * Says why a credential was refused and offers what helps. `refresh` empties the screen's entry. After a wrong MPIN it
 * waits until the customer has read the message. Returns whether they can try again.
 */
export async function explainRefusedPin(
  credential: Credential,
  failure: CredentialFailure | undefined,
  refresh?: () => void,
): Promise<boolean> {
  // Not every service reports the attempts. Customers who are still registering can't change or unlock anything here.
  const { notice, remedy } = explainFailure(credential, failure ?? {}, Boolean(customerOfScreen()));
  const [, text = ''] = notice;
  const answer = remedy ? ask(text, labels[remedy], 'PLQ-CONF-001') : tell(...notice);
  if (credential !== 'mpin') refresh?.();
  const agreed = await answer;
  if (remedy) answers[credential][remedy](agreed === true);
  else if (credential === 'mpin') refresh?.();
  return !remedy;
}

/**
 * The customer whose PIN was refused: the one who logs in, before login the payer, or the one who changes an expired
 * PIN. Nobody during a registration.
 */
function customerOfScreen(): UserId {
  const user = activeUser();
  if (user) return user.custId;
  const { customerId } = expiredPin();
  if (customerId) return customerId;
  if (isBeforeLogin()) return Qzr.prelogin.custId;
  return isLoggedIn() ? Qzr.custDetails.userId : '';
}

function changeMpin(agreed: boolean): void {
  if (!agreed) return;
  const isLogin = fernlight.data.scrid === 'Login';
  const payer = isBeforeLogin() ? Qzr.prelogin.custId : undefined;
  newMpin.open({ customerId: isLogin ? activeUser()?.custId : payer, hasInterrupted: true });
}

function changeLoginPin(agreed: boolean): void {
  if (agreed) newLoginPin.open({ customerId: customerOfScreen() });
}

function unlockMpin(agreed: boolean): void {
  const { scrid } = fernlight.data;
  if (agreed) unlock('unlockMPin_modal_main_div', 1);
  else if (scrid !== 'Login') returnTo('LandingPage');
}

function unlockLoginPin(agreed: boolean): void {
  if (agreed) unlock('unlockLoginPin_modal_main_div', 2);
  else if (fernlight.data.scrid !== 'Login') openLogin();
}

/** PINs are unlocked on the login screen, which opens the panel itself when it finds a customer to unlock. */
function unlock(panel: string, unlockType: number): void {
  if (fernlight.data.scrid === 'Login') {
    fernlight.app.openSheet(panel);
    return;
  }
  const customerId = customerOfScreen();
  Qzr.unlock = { customerId, sliderIndex: cardOf(customerId), unlockType };
  openLogin();
}

/** Without a login, what the customer has begun waits on the login screen. With one, the session ends. */
function openLogin(): void {
  if (isLoggedIn()) endAtLogin();
  else returnTo('Login');
}

export function cardOf(customerId: UserId): number {
  const index = Qzr.addUser.UserList.findIndex(({ custId }) => custId === customerId);
  return Math.max(index, 0);
}

publish(fernlight.app.common, {
  mpinFailureHandle: (failure: CredentialFailure | undefined, refresh = '') =>
    explainRefusedPin('mpin', failure, findFunction(refresh)),
  loginPinFailureHandle: (failure: CredentialFailure, refresh = '') =>
    explainRefusedPin('loginPin', failure, findFunction(refresh)),
});
