import { readAnswer } from '../../bank/answers.ts';
import type { ReplyOf } from '../../bank/service.ts';
import { type BookingRecord, payTicket, type RailwayPage, type reportPage } from '../../bank/trainTickets.ts';
import { offerNeededAccounts } from '../../kit/accounts/chooser.ts';
import { fillList } from '../../kit/list/list.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { isAtMost } from '../../kit/rules/amountRules.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { setText } from '../../runtime/page/text.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { findAccounts, offeredAccount } from '../../shell/accounts/debit.ts';
import { accounts } from '../../shell/accounts/list.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { openBookings, seenInBookings } from './shared/bookingLists.ts';
import { downloadTicket } from './shared/eTicket.ts';
import { issueOnRailwayPage } from './shared/railwayPage.ts';
import { railway } from './shared/state.ts';
import { sumOf } from './shared/ticket.ts';
import { journeyOf, messageOf, paintReview, priceRows, resultRows, trainRow } from './ticketReview.ts';

interface Payment {
  account: string;
  kind: string;
  /** When the account was debited, and under which number at the bank. */
  paidOn?: string;
  debit?: string;
  /** Where the railway issues the ticket. */
  page: RailwayPage;
  booking?: BookingRecord;
}

const total = (): string =>
  sumOf(railway().TrainFundDetails?.totalCollectibleAmount, railway().AgentServiceChrg);

const failed = 'Ticket Booking Failed';

/** Also true if the customer is on this screen again, with the next booking. */
const hasLeft = watchScreen();

const payHere: typeof payTicket = {
  ...payTicket,
  says(reply) {
    const said = readAnswer(payTicket, reply);
    // A customer whom a link has led away never sees the railway's page, and must not read that all is done.
    return said.verdict === 'success' && hasLeft() ? {} : said;
  },
};

export const { proceed, leave, backPressed } = orderFlow<Payment>({
  steps: [
    'booking',
    offerAllAccounts,
    'account',
    readAccount,
    ({ account }) => {
      paintReview(account, total());
      return true;
    },
    'confirm',
    order(payHere, {
      request: ({ account, kind }) => ({
        FromAcc: account,
        IRCTC_Client_TxnId: railway().clientTransactionId,
        FromAccType: kind,
        PaymentAmt: total(),
      }),
      sum: total,
      keep: ({ exectime, TransferReferenceNum, RedirctionDetails }) => ({
        paidOn: exectime,
        debit: TransferReferenceNum,
        page: RedirctionDetails as RailwayPage,
      }),
      titles: { failure: failed, debited: failed },
      result: (_outcome, { account, paidOn }) => ({
        rows: [
          ['Booking date', momentText(paidOn)],
          ['Amount', rupees(total())],
          ['Pay from', account],
          ['Transaction ID', railway().clientTransactionId],
        ],
      }),
      kind: 'money',
      // The balance shows the payment, the bookings whether the railway has issued a ticket for it.
      seenIn: ['your balance and your bookings', 'LandingPage'],
      events: {
        submitted: ['irctc_auth', 'irctc_auth_click'],
        refused: ['irctc_book_failed', 'irctc_book_failed'],
      },
    }),
    {
      service: issueOnRailwayPage,
      request: ({ page }) => page,
      sum: total,
      keep: (reply?: ReplyOf<typeof reportPage>) => ({ booking: reply?.SuccessData }),
      titles: {
        success: 'Ticket Booked Successfully',
        pending: 'Ticket not confirmed yet',
        failure: failed,
      },
      result: ({ verdict, reason, reference }, { account, paidOn, debit, booking }) => ({
        // Without a ticket, customers need it to get their money back.
        reference: reference || debit,
        reason: verdict === 'success' ? messageOf(booking) : verdict === 'pending' ? unclear : reason,
        rows: resultRows({ account, paidOn, total: total(), booking, verdict }),
        paysLater: false,
      }),
      kind: 'change',
      seenIn: seenInBookings,
    },
    'result',
  ],
  rows: () => [trainRow()],
  exit: { screen: 'IRCTC_Booking' },
  // The railway assigned the seats and the transaction ID to this one payment.
  again: null,
  views: {
    booking: { back: () => void backToPassengers() },
    account: { title: 'Select Account' },
    confirm: { title: 'Review Booking' },
  },
  panelBack: 'close',
});

const unclear =
  'Your account has been debited, but IRCTC has not confirmed the ticket yet. Please check your bookings before you book again.';

export function IRCTC_AccountDetails_Shown(): void {
  fillList('bookingFace', [journeyOf()]);
  paintRows('bookingPrice', priceRows(total()));
  setText('Amount_account', rupees(total()));
}

/** The railway takes any account for everyday use. */
async function offerAllAccounts(): Promise<boolean> {
  // The customer may have paid for another ticket since the accounts were fetched, or got a refund.
  await accounts.latest({ silent: true });
  if (hasLeft()) return false;
  return offerNeededAccounts('FromAccRow', findAccounts({ kinds: ['SB', 'CA', 'OD'] }).map(offeredAccount));
}

async function readAccount(): Promise<Partial<Payment> | undefined> {
  const account = chosenAccount('FromAccRow');
  if (!account) return undefined;
  const { AccountNo, Flg, BalanceAvail } = account;
  if (isAtMost(BalanceAvail)(total())) return { account: AccountNo, kind: Flg };
  await tell('PLQ-INFORMATION', 'Insufficient Fund in the Source account');
  return undefined;
}

async function backToPassengers(): Promise<void> {
  if (await ask('', undefined, 'QZR-IRCTC-BACK')) returnTo('IRCTC_Search');
}

export const IRCTC_AccountDetails = {
  downloadERSTicket: () => downloadTicket(railway().clientTransactionId),
  showBookings: () => openBookings('all'),
};
