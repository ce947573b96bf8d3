import type { ReportAnswer } from '../../bank/partnerPages.ts';
import type { Service } from '../../bank/service.ts';
import type { PhoneRequest } from '../../bridge/phone.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { isFromEndedSession, isLoggedIn, sessionMark } from '../../runtime/server/mark.ts';
import { asReceived } from '../../runtime/server/usualForms.ts';
import { isSafeAddress } from '../links/addresses.ts';
import { openScreen } from '../navigation/screens.ts';
import { ask, tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';
import { outcomeRead } from '../requests/orders.ts';
import { startIdleTimer } from '../session/idleTimer.ts';
import { reportAndLogOut } from '../session/logout.ts';
import { openWebAddress } from './webPages.ts';

interface PartnerPage {
  /** As the bank has sent it. */
  address: string;
  title: string;
  /** Asked before the page opens. */
  question?: string;
  /** Asked before the customer closes the page by hand. */
  leave?: string;
  /** False for a page without a button that closes it. */
  canClose?: boolean;
  /** Fields that are posted to the page. */
  post?: Record<string, string>;
  /** What the container does differently for this partner. Without the back key, a page needs its own way out. */
  switches?: Pick<PhoneRequest<'launchWebview'>, 'isCloseWebAPICB' | 'backButton'>;
  /** Name of the function that the container calls with each report of the page. */
  reports: string;
  /** Name of the function that it calls if the page can't be shown. */
  fails?: string;
}

/** How many partners' pages have opened. The phone may not say when the customer has closed one. */
let opened = 0;

/** Shows a partner's page above the app. Returns false if the customer stays, or if there is no such page. */
export async function openPartnerPage({
  address,
  title,
  question,
  leave = 'Do you want to exit?',
  canClose = true,
  post,
  switches,
  reports,
  fails = 'fernlight.app.fnFailure',
}: PartnerPage): Promise<boolean> {
  if (!(await mayOpen(address, question))) return false;
  opened += 1;
  fernlight.plugin.launchWebview({
    URL: address,
    titleText: title,
    showAlert: 'YES',
    alertMsg: leave,
    ...switches,
    ...(canClose && { cancelButton: 'Y' }),
    ...(post && { postData: post }),
    successCallback: reports,
    failureCallback: fails,
  });
  return true;
}

interface HandOver {
  /** Asked before the browser opens. */
  question?: string;
  /** Name of the function that the phone calls if it can't open the page. */
  fails?: string;
  /** Milliseconds that the session goes on, for a page that still asks the bank about it. */
  stay?: number;
}

/** Opens a page in the phone's browser that only tells the customer something. The session goes on. */
export async function openBrowser(
  address: string | undefined,
  { question, fails }: Omit<HandOver, 'stay'> = {},
): Promise<boolean> {
  if (!(await mayOpen(address, question))) return false;
  openWebAddress(new URL(address!, location.href).href, fails);
  return true;
}

/** Asked before the browser opens with a partner's page. */
export const partnerQuestion = (
  text = 'You will be re-directed to a partner web page confirm to proceed',
): string => (isLoggedIn() ? `${text}. You will be logged out here.` : text);

/** Leads on in the phone's browser, and ends the session, which must not stay open behind it. */
export async function leaveForBrowser(
  address: string | undefined,
  { stay = 0, ...more }: HandOver = {},
): Promise<boolean> {
  if (!(await openBrowser(address, more))) return false;
  const session = sessionMark();
  // A customer who has logged in since then has nothing to do with it.
  const logOut = () => {
    if (session && !isFromEndedSession(session)) reportAndLogOut();
  };
  // The customer may have come back by then, and ordered something.
  if (stay) setTimeout(() => void outcomeRead().then(logOut), stay);
  else logOut();
  return true;
}

/** Customers type secrets into partners' pages. */
async function mayOpen(address: string | undefined, question?: string): Promise<boolean> {
  if (isSafeAddress(address)) return !question || ask(question);
  await tell('PLQ-ERROR', 'Invalid Response Received');
  return false;
}

interface Relay<Reply, Node extends keyof Reply> {
  /** Member of the reply that holds the bank's answer. */
  node: Node;
  /**
   * What the answer's actions do, besides "HEARTBEAT", which lets the page go on. Any other one ends it. They also
   * get the answer as the bank wrote it, for what must go back unchanged.
   */
  actions?: Record<string, (answer: Reply[Node], received: Reply[Node]) => void>;
  /** The end of the page leads home, unless the customer stays where they opened it. */
  stays?: boolean;
}

/** Passes the report of a partner's page to the bank, which says what happens to the page. */
export async function relayReport<Request extends object, Reply extends object, Node extends keyof Reply>(
  service: Service<Request, Reply>,
  body: NoInfer<Request>,
  { node, actions, stays }: Relay<Reply, Node>,
): Promise<void> {
  const { plugin } = fernlight;
  // The page has reported too late: its session has ended, and the login screen is no place for it.
  if (!isLoggedIn()) {
    plugin.closeWebview();
    return;
  }
  const hasLeft = watchScreen();
  const page = opened;
  // Customers who close the page needn't wait.
  const reply = await callBank(service, body, { callId: '', background: true, anywhere: true });
  // A customer who works in the page isn't idle.
  if (reply) startIdleTimer();
  // The customer works in the next page, or on another screen. An earlier report may have led home behind this page.
  const isElsewhere = hasLeft() && fernlight.data.scrid !== 'LandingPage';
  if (page !== opened || isElsewhere) return;
  const answer: ReportAnswer | undefined = reply?.[node] ?? undefined;
  const status = answer?.Status ?? answer?.status;
  const action = status === '0' ? (answer?.Action ?? answer?.action ?? '') : '';
  if (action === 'HEARTBEAT') return;
  if (reply && actions && Object.hasOwn(actions, action)) {
    actions[action](reply[node], asReceived(reply)[node]);
    return;
  }
  plugin.closeWebview();
  if (status === '1') {
    await tell('PLQ-INFO-001', answer?.ErrorMessage || 'Invalid Session. Please try again later.');
  }
  if (!stays && !hasLeft()) openScreen('LandingPage');
}
