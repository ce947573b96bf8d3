/*
 * Takes a transfer from the form to its result, with a view for each stage. `validateTransferDiv`
 * keeps the transfer and has the bank check it, `transferconf` starts the panel of its route, and
 * the panel's outcome becomes the result. The stages pass the transfer on through the record
 * functions, while the balance and the receipt live in variables of `transferRoad`. The check must
 * therefore come before the authorisation, and the authorisation before the receipt.
 */
import { authorise, authoriseView } from '../../../kit/authorise/authorise';
import type { Outcome } from '../../../kit/authorise/outcome';
import { fetchFavourites, isSaved } from '../../../kit/favourites/favourites';
import type { Result } from '../../../kit/result/result';
import { paintRows, type Row } from '../../../kit/rows/rows';
import { defineViews } from '../../../kit/views/views';
import { leaveTo } from '../../../kit/views/wayOut';
import { fernlight, publish } from '../../../runtime/namespace';
import { showIf } from '../../../runtime/page/visibility';
import { store } from '../../../runtime/store';
import { fetchRelationTypes } from '../../../shell/accounts/relations';
import { rupees } from '../../../shell/amounts';
import { callBank } from '../../../shell/callBank';
import { tell } from '../../../shell/question';
import type { Description, Route } from './description';
import {
  favouriteOf,
  keepTransfer,
  lastTransfer,
  pendingTransfer,
  type Transfer,
  validationRequest,
} from './record';

/**
 * Gets a transfer form ready. Without what the bank has to say there is nothing to fill in: the customer has
 * been told, and `leave` leads him back.
 */
export async function startTransfer(leave: () => void, hasFavourites = true): Promise<boolean> {
  fernlight.app.appUtilitiesInit();
  store('QZR-AUTH-SCR-BACK', fernlight.data.scrid);
  // One request follows the other: if the relation types don't arrive, the favourites aren't
  // fetched. Screens without favourites skip the second request.
  const isReady = (await fetchRelationTypes()) !== undefined && (!hasFavourites || (await fetchFavourites()));
  if (!isReady) leave();
  return isReady;
}

/**
 * The road of every transfer: form, check by the bank, confirmation, MPIN and OTP, result. Answers the
 * operations of the screen, whose page is a `TransferScreen`.
 */
export function transferRoad<Kind extends Transfer, RouteName extends string>(
  screen: Description<Kind, RouteName>,
) {
  const { analytics, exit, routes } = screen;
  const views = defineViews({
    form: { back: exit },
    confirm: { title: 'Confirm transfer', back: 'form' },
    authorise: authoriseView,
    result: { header: false, back: exit },
  });
  const transferBack = () => leaveTo(exit);
  /** As the bank has worked it out. */
  let balanceAfter = '';
  /** The bank's part of the receipt. */
  let receipt: object = {};

  async function validateTransferDiv(): Promise<void> {
    const transfer = await screen.readForm();
    if (!transfer) return;
    // Kept before the check, because the panel and the result read the transfer back instead of
    // being given it.
    keepTransfer(transfer);
    report(analytics.proceed);
    const balances = await transferConfVal(transfer);
    if (!balances) return;
    // The check gives two balances. If the account holds 5000 and 1000 is sent, the confirmation
    // shows 5000 now, and 4000 waits here for the result.
    balanceAfter = balances.remAvlBal;
    paintRows('transferRows', rowsOf(screen, transfer, balances.tranAvlBal));
    views.show('confirm');
  }

  // The panels exist before any form is filled in, so `request` looks up the pending transfer when
  // it is called and returns undefined if there is none.
  const panelOf = (route: Route<Kind>) =>
    authorise(route.flow, {
      views,
      request() {
        const transfer = pendingTransfer<Kind>();
        return transfer && route.authRequest(transfer);
      },
      result(outcome, answer) {
        const { look, reason, time, reference } = outcome;
        // A failure that isn't final gives no result: the customer reads the reason, or a general
        // message if there is none, and then leaves the screen. No event is reported and the
        // receipt stays as it was.
        if (look === 'failure' && !route.isFinal(reason)) {
          (reason ? tell('PLQ-ERROR', reason) : tell('QZR-LOGIN-TECH')).then(transferBack);
          return undefined;
        }
        // Every look other than 'failure' is reported as a success, a pending one included.
        report(analytics[look === 'failure' ? 'failure' : 'success']);
        // Must be set before the customer can ask for the receipt, which is exported from this
        // variable.
        receipt = route.movesMoney ? answer : { exectime: time, transUrnNo: reference };
        return resultOf(screen, route, outcome, balanceAfter);
      },
      seenIn: route.seenIn,
      movesMoney: route.movesMoney,
      events: { opened: analytics.confirm, submitted: analytics.submit },
    });
  // Made once, so that going back and forth brings no further OTPs.
  const panels = Object.fromEntries(
    Object.entries<Route<Kind>>(routes).map(([name, route]) => [name, panelOf(route)]),
  );

  function transferconf(): void {
    const transfer = pendingTransfer<Kind>();
    if (!transfer) {
      tell('QZR-LOGIN-TECH');
      return;
    }
    const name = screen.route(transfer);
    // A route without `isAgreed` needs no further consent. If consent is missing, nothing starts
    // and the confirmation stays.
    if (routes[name].isAgreed?.() ?? true) panels[name].start();
  }

  function ClickofDownloadShare(type: string): void {
    const letter = type === 'share' ? 'S' : 'D';
    const { receiptLetter } = screen;
    const transfer = lastTransfer<Kind>();
    // The letter is either fixed for the screen or worked out from the transfer.
    const kind = typeof receiptLetter === 'function' ? receiptLetter(transfer) : receiptLetter;
    const { DownloadShareinitcall } = fernlight.app.CommonFundTransfer;
    DownloadShareinitcall(letter, kind, transfer, receipt);
  }

  return { validateTransferDiv, transferconf, transferBack, ClickofDownloadShare, backPressed: views.back };
}

/** What the debited account holds, now and after the transfer. */
interface Balances {
  tranAvlBal: string;
  remAvlBal: string;
}

/** Has the bank check limits and balance. Answers nothing once the customer knows what speaks against it. */
async function transferConfVal(transfer: Transfer): Promise<Balances | undefined> {
  const options = { callId: 'FundTransferVal', paint: true };
  const reply = await callBank('FundTransferVal_Req', validationRequest(transfer), options);
  // No reply is passed on as undefined, and a successful reply is itself the balances. Any other
  // reply is shown to the customer as limit information.
  if (!reply || reply.response === 'success') return reply;
  fernlight.app.common.displayTxnLimitInfo(reply);
  return undefined;
}

function report(event?: [screen: string, event: string]): void {
  if (event) fernlight.app.common.setGACustEvntScr(...event);
}

/**
 * Serves both the confirmation and the result, which differ only in the balance they pass. A route
 * that moves no money leaves that row out.
 */
function rowsOf<Kind extends Transfer>(screen: Description<Kind>, transfer: Kind, balance: string): Row[] {
  const { name, rows, movesMoney } = screen.routes[screen.route(transfer)];
  return [
    ...screen.rows(transfer),
    ['Payment', name],
    ...(rows?.(transfer) ?? []),
    ['Remarks', transfer.message],
    movesMoney && ['Available balance', rupees(balance)],
    ['Amount', rupees(transfer.amount), { total: true }],
  ];
}

function resultOf<Kind extends Transfer>(
  screen: Description<Kind>,
  { titles, movesMoney, showsReference = true }: Route<Kind>,
  { look, reference, time, reason }: Outcome,
  balanceAfter: string,
): Result {
  const transfer = lastTransfer<Kind>();
  showIf(movesMoney, 'retry');
  // The favourite is offered only after a payment, and not if the same one is already saved.
  showIf(movesMoney && !isSaved(favouriteOf(transfer)), 'SetFav_col');
  // After a failure the account still holds what it did before, so the balance worked out by the
  // check would be wrong.
  const balance = look === 'failure' ? transfer.accBal : balanceAfter;
  const rows = rowsOf(screen, transfer, balance);
  const title = titles[look] ?? '';
  // An instruction has no time yet; a payment's reason only repeats the title.
  return {
    look,
    title,
    rows,
    ...(showsReference && { reference }),
    ...(movesMoney ? { time } : { reason }),
  };
}

const app = {
  // Builds the favourite anew at each call, from the transfer kept last.
  gettbMbFavourite: () => favouriteOf(lastTransfer()),
  retryTransfer: (): void => fernlight.util.launchScreen(fernlight.data.scrid, 10),
  launchlandingpage: (): void => fernlight.util.launchScreen('LandingPage', 10),
};
publish(fernlight.app, app);
type Published = typeof app;
/**
 * Adds the published operations to the type of `fernlight.app`. An operation added to `app` is
 * typed there without a change here.
 */
declare module '../../../runtime/namespace' {
  interface App extends Published {}
}
