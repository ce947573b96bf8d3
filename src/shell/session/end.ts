import { dropMessages } from '../../runtime/messageBox.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { forgetScreens } from '../../runtime/screenScript.ts';
import { forgetSession } from '../../runtime/server/session.ts';
import { emptyStore } from '../../runtime/store.ts';
import { restoreBlockList } from '../availability/switches.ts';
import { endPage } from '../navigation/leaving.ts';
import { returnTo } from '../navigation/screens.ts';
import { tellPortalOfLogin } from '../partners/shoppingModule.ts';
import { outcomeRead } from '../requests/orders.ts';
import './flags.ts';
import { forgetAllOfCustomer, startSession } from './owners.ts';
import './state.ts';

/** What the screens before login begin with: a new session, with the bank's switches still in force. */
export function resetForLogin(): void {
  startSession();
  restoreBlockList();
}

/** Removes everything about a customer from the shared state, even if they have only used what needs no login. */
export function forgetCustomer(): void {
  dropMessages();
  forgetAllOfCustomer();
}

/** The partner's shopping pages end their session with the bank's. */
function endPortal(): void {
  fernlight.plugin.nativeServiceExt({
    action: 'TAPZO_APP_IDLE_TIMEOUT',
    successCallback: 'fernlight.app.onsessionexitSuccess',
    failureCallback: 'fernlight.app.onsessionexitFailure',
  });
}

/**
 * The one end of a session on the phone, whatever has led to it: what it has begun ends, what it has kept goes, and
 * what is still to come is dropped. At the bank it has ended before, or expires automatically.
 */
function endSession(): void {
  const { plugin } = fernlight;
  forgetSession();
  endPage();
  // Partners' pages are above the app, and so is the shopping portal.
  plugin.closeWebview();
  endPortal();
  tellPortalOfLogin(false);
  for (const dialog of document.querySelectorAll('dialog')) dialog.close();
  emptyStore();
  forgetScreens();
  forgetCustomer();
}

/** For an end that the bank has asked for, or that it isn't told about. */
export function endAtLogin(): void {
  fernlight.server.endSession();
  returnTo('Login');
}

publish(fernlight.app, { timeoutlaunchscreen: endAtLogin });
publish(fernlight.server, {
  endSession,
  sessionTimeoutCallback: () => void outcomeRead().then(endAtLogin),
});
declare module '../../runtime/namespace.ts' {
  interface Server {
    endSession(): void;
    /** The bank no longer knows the session, and the customer has read so. */
    sessionTimeoutCallback(): void;
  }
}
