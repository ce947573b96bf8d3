/*
 * Turns the description of one kind of transfer into the operations of its screen. The form is
 * read and checked by the bank, and the balances join the transfer in the flow's draft, from which
 * the confirmation, the order and the result take what they show. One order step is made for each
 * route, and the transfer itself selects the step that applies. `filled` holds the last form that
 * was read, so `lastTransfer` and the receipt have a transfer only after that.
 */
import type { Balances } from '../../../bank/funds.ts';
import { isAccepted } from '../../../kit/authorise/outcome.ts';
import { offerFavourite } from '../../../kit/favourites/favourites.ts';
import { checkFunds } from '../../../kit/order/balance.ts';
import { type OrderStep, order, orderFlow } from '../../../kit/order/order.ts';
import { offerAgain } from '../../../kit/result/tryAgain.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { hide } from '../../../runtime/page/visibility.ts';
import { asReceived } from '../../../runtime/server/usualForms.ts';
import { money, rupees } from '../../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { returnTo } from '../../../shell/navigation/screens.ts';
import type { Description, Route } from './description.ts';
import { exportReceipt } from './receipt.ts';
import { favouriteOf, type Transfer, validationRequest } from './record.ts';

/**
 * Asks for `kind` alone, so that a route fits whatever kind of transfer its functions take.
 */
const isPayment = ({ kind }: Pick<Route<Transfer>, 'kind'>): boolean => kind === 'money';

/**
 * The draft of the flow: the form's values, the balances from the check, and the receipt that
 * `keep` adds after sending.
 */
type Checked<Kind> = Kind & Balances & { receipt?: object };

/**
 * The flow of every transfer: form, check by the bank, confirmation, MPIN and OTP, result. Returns the operations of
 * the screen, whose page is a `TransferScreen`.
 */
export function transferFlow<Kind extends Transfer, RouteName extends string>(
  screen: Description<Kind, RouteName>,
) {
  const { analytics, routes } = screen;
  /** The transfer, as the customer has filled it in. */
  let filled: Kind;

  async function readTransfer(): Promise<Checked<Kind> | undefined> {
    const transfer = await screen.readForm();
    if (!transfer) return undefined;
    // Set before the check, so `lastTransfer` also returns a transfer that the bank then turns
    // down. It never gets the balances or the receipt, which are only in the draft.
    filled = transfer;
    report(analytics.proceed);
    const balances = await checkTransfer(transfer);
    return balances && { ...transfer, ...balances };
  }

  const sendBy = ([name, route]: [string, Route<Kind>]): OrderStep<Checked<Kind>> =>
    order(route.service, {
      // Compares names, so exactly one of the steps made from `routes` accepts a given transfer.
      only: (transfer) => screen.route(transfer) === name,
      request: route.request,
      ...(isPayment(route) && { sum: ({ amount }) => amount }),
      titles: route.titles,
      // A payment's receipt is built from the bank's answer, an instruction's only from its time
      // and reference. `ClickofDownloadShare` later reads it from the draft.
      keep: (answer, { time, reference }) =>
        ({
          receipt: isPayment(route) ? asReceived(answer) : { exectime: time, transUrnNo: reference },
        }) as Partial<Checked<Kind>>,
      refused: route.refused,
      result(outcome, transfer) {
        // Only a failure leaves the money where it was. With 5000 before and 4000 after a transfer
        // of 1000, a failure shows 5000 and any other verdict 4000. If the screen confirms the
        // remainder, a failure shows no balance at all.
        const hasStayed = outcome.verdict === 'failure';
        report(analytics[isAccepted(outcome) ? 'success' : 'failure']);
        offerFollowUps(route, transfer);
        // A refused instruction can't be sent again from its result.
        if (!isPayment(route)) offerAgain(undefined);
        return {
          rows: rowsOf(
            screen,
            transfer,
            !(hasStayed && screen.confirmsRemainder) &&
              available(transfer, hasStayed ? transfer.accBal : transfer.remAvlBal),
          ),
          ...route.result?.(outcome),
        };
      },
      kind: route.kind,
      seenIn: route.seenIn,
      events: { opened: analytics.confirm, submitted: analytics.submit },
    });

  const flow = orderFlow<Checked<Kind>>({
    steps: [
      'form',
      readTransfer,
      'confirm',
      (transfer) => routes[screen.route(transfer)].isAgreed?.() ?? true,
      ...Object.entries<Route<Kind>>(routes).map(sendBy),
      'result',
    ],
    // Before sending, the balance is the current one, or the remainder for screens with
    // `confirmsRemainder`. `rowsOf` drops either for an instruction.
    rows: (transfer) =>
      rowsOf(
        screen,
        transfer,
        screen.confirmsRemainder
          ? ['Balance after this transfer', money(transfer.remAvlBal, transfer.currency)]
          : available(transfer, transfer.tranAvlBal),
      ),
    views: { confirm: { title: 'Confirm transfer' } },
  });

  // Any type other than 'share' counts as a download.
  function ClickofDownloadShare(type: string): void {
    const letter = type === 'share' ? 'S' : 'D';
    void exportReceipt(letter, screen.receiptLetter(filled), filled, flow.draft.receipt ?? {});
  }

  return {
    lastTransfer: () => filled,
    validateTransferDiv: flow.proceed,
    transferconf: flow.proceed,
    transferBack: flow.leave,
    ClickofDownloadShare,
    backPressed: flow.backPressed,
  };
}

/** Has the bank check a transfer. Returns undefined after telling the customer why it isn't possible. */
export const checkTransfer = (transfer: Transfer): Promise<Balances | undefined> =>
  checkFunds(validationRequest(transfer));

function report(event?: [screen: string, event: string]): void {
  if (event) reportStep(...event);
}

const available = ({ currency }: Transfer, balance: string): Row => [
  'Available balance',
  money(balance, currency),
];

/**
 * The route's own rows come between the payment choice and the remarks. Without a message, only a
 * 'WITHIN' transfer shows a dash.
 */
function rowsOf<Kind extends Transfer>(screen: Description<Kind>, transfer: Kind, balance: Row): Row[] {
  const route = screen.routes[screen.route(transfer)];
  const { choice, rows } = route;
  return [
    ...screen.rows(transfer),
    ['Payment', choice],
    ...(rows?.(transfer) ?? []),
    ['Remarks', transfer.message || (transfer.transType === 'WITHIN' ? '-' : '')],
    isPayment(route) && balance,
    ['Amount', rupees(transfer.amount), { total: true }],
  ];
}

function offerFollowUps(route: Pick<Route<Transfer>, 'kind'>, transfer: Transfer): void {
  // After a quick transfer, the customer can add the payee instead.
  if (!document.getElementById('SetFav_col')) return;
  if (isPayment(route)) void offerFavourite(favouriteOf(transfer));
  else hide('SetFav_col');
}

export const launchlandingpage = (): void => returnTo('LandingPage');

publish(fernlight.app, { launchlandingpage });
