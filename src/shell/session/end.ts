import { dropMessages } from '../../runtime/messageBox.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { forgetScreens } from '../../runtime/screenScript.ts';
import { emptyStore } from '../../runtime/store.ts';
import { restoreBlockList } from '../blockList.ts';
import { endPage } from '../leaving.ts';
import { outcomeRead } from '../orders.ts';
import { returnTo } from '../screens.ts';
import './flags.ts';
import { forgetAllOfCustomer, startSession } from './owners.ts';
import './state.ts';
import { onsessionexit } from './idleTimer.ts';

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

const forgetAnswers = fernlight.server.endSession;

/**
 * The one end of a session on the phone, whatever has led to it: what it has begun ends, what it has kept goes, and
 * what is still to come is dropped. At the bank it has ended before, or expires automatically.
 */
function endSession(): void {
  const { app, plugin } = fernlight;
  forgetAnswers();
  endPage();
  // Partners' pages are above the app, and so is the shopping portal.
  plugin.closeWebview();
  onsessionexit();
  app.common.setParentAppLoggedIn(false);
  for (const dialog of document.querySelectorAll('dialog')) dialog.close();
  emptyStore();
  forgetScreens();
  forgetCustomer();
}

/** For an end that the bank has asked for, or that it isn't told about. */
export function timeoutlaunchscreen(): void {
  fernlight.server.endSession();
  returnTo('Login');
}

const app = { timeoutlaunchscreen };
publish(fernlight.app, app);
publish(fernlight.server, {
  endSession,
  sessionTimeoutCallback: () => void outcomeRead().then(timeoutlaunchscreen),
});
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
  interface Server {
    /** The bank no longer knows the session, and the customer has read so. */
    sessionTimeoutCallback(): void;
  }
}
