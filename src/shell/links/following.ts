import { loadShared } from '../../runtime/loader/scripts.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { store } from '../../runtime/store.ts';
import { isNull } from '../../runtime/values.ts';
import { isWithdrawn } from '../device/appVersion.ts';
import { returnToLogin } from '../navigation/page.ts';
import { returnTo } from '../navigation/screens.ts';
import { openWebAddress } from '../partners/webPages.ts';
import { ask, tell } from '../question.ts';
import { outcomeRead } from '../requests/orders.ts';
import { logOutForGood } from '../session/logout.ts';
import { actionName, isOffered, needsLogin, performAction } from './actions.ts';

/*
 * Links, push notifications and promotions lead somewhere in the app, perhaps to a place that needs the customer
 * logged in, or logged out. One action can wait for that: the latest. `redirectFunctionStr` holds its name until it
 * is performed. The app itself knows where an action belongs, whatever the payload says.
 */

/** Where a payload from outside leads. */
export interface Destination {
  /** Name of an action, in Base64. Without one, the payload leads to what already waits. */
  action?: unknown;
  /** A web page, for a payload whose action this app doesn't have. */
  address?: unknown;
}

/**
 * Goes where a payload leads: now, after a login, or after a logout that the customer agrees to. Links can arrive at
 * any moment, so they begin at the login screen or at the dashboard: `fromStart`.
 */
export async function follow({ action, address }: Destination, { fromStart = false } = {}): Promise<void> {
  // The areas' entries say where a link may lead.
  await loadShared();
  if (!isNull(action)) {
    const name = actionName(action);
    if (name === undefined && isNull(address)) return;
    globalThis.redirectFunctionStr = name !== undefined && isOffered(name) ? name : '';
  }
  if (!redirectFunctionStr || (isNull(action) && !isNull(address))) {
    openWebAddress(address);
    return;
  }
  await goOn(fromStart);
}

/** Like `follow`, for an action of the search. The bank may list some that only a newer version has. */
export async function followAction(name: string): Promise<void> {
  globalThis.redirectFunctionStr = isOffered(name) ? name : '';
  if (redirectFunctionStr) await goOn(false);
}

async function goOn(fromStart: boolean): Promise<void> {
  // A link can start the app. Until the phone's users are known, they would be taken for new customers.
  while (isStarting()) await new Promise((resolve) => setTimeout(resolve, 100));
  // A version that the bank has withdrawn only leads to the new one.
  if (isWithdrawn()) return;
  await outcomeRead();
  // The dashboard may have done it by then.
  if (!redirectFunctionStr) return;
  const waitsForLogin = needsLogin(redirectFunctionStr);
  // A registration mustn't be lost. What was asked for comes afterwards.
  const isRegistering =
    !isLoggedIn() && Qzr.addUser.UserList?.length === 0 && fernlight.data.scrid !== 'SignUp';
  if (isRegistering && fromStart && !waitsForLogin) return;
  if (waitsForLogin === isLoggedIn()) {
    if (fromStart) beginAtStart();
    else followPendingAction(0);
  } else if (waitsForLogin) {
    await askForLogin();
    if (fromStart && !isRegistering) returnToLogin();
  } else {
    const question = 'You will be logged out from the current session to proceed further.';
    const asked = redirectFunctionStr;
    const agreed = await ask(question, undefined, undefined, { anywhere: true });
    // A notification may have replaced it while the question was open.
    if (agreed) globalThis.redirectFunctionStr = asked;
    PNcommonLogout(agreed);
  }
}

export const askForLogin = (): Promise<void> =>
  tell('PLQ-INFORMATION', 'Welcome back!! Kindly login once to proceed further.', { anywhere: true });

function beginAtStart(): void {
  const { data } = fernlight;
  if (data.scrid === 'LandingPage') followPendingAction();
  else if (InLandingCrossed) returnTo('LandingPage');
  // Customers who have just logged in are on their way there already.
  else if (isLoggedIn()) return;
  else if (!['Login', 'SignUp'].includes(data.scrid)) returnToLogin();
  else followPendingAction(1000);
}

/**
 * Until the first screen knows the users of this phone, and has led them to their login, what opens now would be
 * covered by the login screen.
 */
const isStarting = (): boolean =>
  !Qzr.app.islaunched || (fernlight.data.scrid === 'SignUp' && Qzr.addUser.UserList.length > 0);

/**
 * Performs the action that waits, if its moment has come, and only once. The first screen, the login screen and the
 * dashboard call this when they are ready. Returns whether there was one.
 */
export function followPendingAction(delay = 200): boolean {
  const name = redirectFunctionStr;
  // During a session, an action from before login waits until the customer has agreed to be logged out.
  const isDue = needsLogin(name) ? InLandingCrossed : !isLoggedIn();
  if (!name || !isDue || isStarting()) return false;
  globalThis.redirectFunctionStr = '';
  setTimeout(() => {
    // A login may have been answered by then.
    if (!performAction(name)) void followAction(name);
  }, delay);
  return true;
}

/** The customer's answer to the question whether to log out for the action that waits. */
function PNcommonLogout(agreed: boolean): void {
  if (!agreed) {
    globalThis.redirectFunctionStr = '';
    return;
  }
  // The login screen asks the bank about this user before it performs the action.
  store('USERIDPN', Qzr.custDetails.userId);
  logOutForGood();
}

publish(fernlight.app, { followPendingAction });
