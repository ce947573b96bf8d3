/*
 * Places a bid for the issue that was handed over through `bidding`. `load_BidOnline` prepares the
 * bid fields and fetches the registrations; taking one of them sets `registration` and offers the
 * accounts to pay from. The flow then gathers a `NewBid` step by step: `readInvestor` adds who
 * bids and pays, the next step adds the bids, and the order adds what the bank has blocked. The
 * confirmation and the result are drawn from that object, so they show what was ordered rather
 * than what the fields hold.
 */
import type { ReplyOf } from '../../bank/service.ts';
import { type Bid, type BidAccount, codeOf, placeBid } from '../../bank/shares.ts';
import { offerPayers } from '../../kit/accounts/chooser.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { fillField } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { pick } from '../../kit/picker/picker.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { show, showIf } from '../../runtime/page/visibility.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { reportStep } from '../../shell/analytics.ts';
import { maskIdentity } from '../../shell/formats/masks.ts';
import { tell } from '../../shell/question.ts';
import { bidOrder } from './shared/bidOrder.ts';
import { largestAmount, paintBids, readBids, showNextBid, shownBids, startBids } from './shared/bids.ts';
import { fetchRegistrations } from './shared/registrations.ts';
import { bidding } from './shared/screens.ts';

/**
 * Complete only once the investor and bid steps have both passed, which is why `readInvestor`
 * returns a `Partial`. `amountBlocked` is added after the bank's answer.
 */
interface NewBid {
  registration: BidAccount;
  account: string;
  applicationNumber: string;
  bids: Bid[];
  /** What the bank has blocked, if its answer says so. */
  amountBlocked?: string;
}

/**
 * Read when the module loads, so the issue must have been handed over before then. The flow, its
 * texts and its event names all rely on these values staying the same.
 */
const { kind, issue, terms, category } = bidding.given();
const isRights = kind === 'RIGHTS';

let registrations: BidAccount[] = [];
/**
 * Undefined until a client ID is taken, by the customer or because there is only one.
 */
let registration: BidAccount | undefined;

export const { proceed, leave, backPressed } = orderFlow<NewBid>({
  steps: [
    'investor',
    readInvestor,
    'bids',
    () => {
      // If `readBids` finds nothing usable, its result is returned and nothing is painted.
      // Otherwise the confirmation is painted before its view opens.
      const bids = readBids();
      if (bids) paintBids('newBid', bids, terms);
      return bids && { bids };
    },
    'confirm',
    isCovered,
    bidOrder<NewBid>(placeBid, {
      // The amount to block is that of the largest bid, not the sum: bids of 14000, 14500 and
      // 15000 block 15000. The confirmation shows the same figure.
      request: ({ registration, account, applicationNumber, bids }) => ({
        issueSymbol: issue.issueSymbol,
        issueType: codeOf(kind),
        investerCatagory: category?.investerCategoryCodeStr,
        applicationNumber,
        registration,
        acctNum: account,
        amountBlocked: largestAmount(bids),
        appBidList: bids,
      }),
      done: 'Bid Successful',
      // For an IPO this gives `ipo_bid_successfull` or `ipo_bid_failure`; for rights, the same
      // names begin with `rights_`.
      event: (isDone) => `${kind.toLowerCase()}_${isDone ? 'bid_successfull' : 'bid_failure'}`,
      refused: 'back',
      // Takes the blocked amount out of the reply for `result`. A reply without these parts gives
      // undefined, which `result` allows for.
      keep: ({ twoFactorAuthRes: { asbaWebService } }: ReplyOf<typeof placeBid>) => ({
        amountBlocked: asbaWebService?.response?.amountBlocked,
      }),
      result: (_outcome, { amountBlocked, bids, account }) => {
        // If the bank reports only a success, it has blocked the ordered amount.
        const amount = amountBlocked || largestAmount(bids);
        // Finds the bid that the blocked amount belongs to, for its number of shares. Comparing
        // hundredths rather than texts lets 15000 match 15000.00. If no bid matches, the row gets
        // no number.
        const blocked = bids.find(({ discountBidAmt }) => hundredths(discountBidAmt) === hundredths(amount));
        return {
          referenceName: 'Bid ID',
          rows: [
            ['Issue', issue.issueName],
            ['Shares', blocked?.bidQuantity],
            ['Blocked in account', account],
            ['Blocked amount', rupees(amount), { total: true }],
          ],
        };
      },
    }),
    'result',
  ],
  // The last row repeats the largest amount rather than a total of the bids, in line with the
  // request. The DP ID and the application number are left out where they don't apply.
  rows: ({ registration, account, applicationNumber, bids }) => [
    ['Issue', issue.issueName],
    category !== undefined && ['Investor category', category.investerCategoryDescStr],
    ['Client ID', registration.clientId],
    registration.depositoryName === 'NSDL' && ['DP ID', registration.dpId],
    applicationNumber !== '' && ['Application number', applicationNumber],
    ['Block the amount in', account],
    ['Amount to block', rupees(largestAmount(bids)), { total: true }],
  ],
  exit: { screen: 'EasbaMenu' },
  views: { bids: { title: 'Bid Details' }, confirm: { title: 'Verify and Confirm' } },
});

export async function load_BidOnline(): Promise<void> {
  // Only once, so that the bids stay if the customer goes back for another account.
  startBids(terms, [], kind === 'IPO' && terms.cutOffAplFlg === '1');
  // The application number is asked for only with a rights issue, and a second price is offered
  // only for an IPO. If the issue's count isn't a number, the comparison with 3 is false and the
  // button is hidden.
  showIf(isRights, 'applicationNumber');
  showIf(kind === 'IPO' && Number(issue.noOfBidsPerApp) <= 3, 'addBid');
  registrations = await fetchFor('clientsFailed', () =>
    fetchRegistrations({
      // The bank's own text says that nobody can bid without a registration.
      noRecords: undefined,
      // An unreachable bank doesn't close the screen, so the notice in `clientsFailed` can still
      // be seen. After any other failure there is nothing to go on with, and the screen is left.
      afterFailure: (cause) => cause !== 'unreachable' && leave(),
    }),
  );
  // A single client ID needs no choice.
  if (registrations.length === 1) await takeClient(registrations[0]);
}

export async function chooseClient(): Promise<void> {
  const client = await pick({
    title: 'Select Client ID',
    from: registrations,
    // Only one of the two depositories has DP IDs.
    show: ({ clientId, firstAcctHolderName, depositoryName, dpId = '' }) => ({
      title: clientId,
      detail: `${firstAcctHolderName}, ${depositoryName} ${dpId}`.trim(),
    }),
  });
  // Without a choice, the client taken earlier stays, together with the account chosen for it.
  if (client) await takeClient(client);
}

async function takeClient(client: BidAccount): Promise<void> {
  // Runs again whenever another client is picked: the rows are replaced and the paying accounts
  // are offered anew. The bids aren't touched.
  registration = client;
  const { depositoryName, dpId, clientId, firstAcctHolderPanNumber, firstAcctHolderName, emailId } = client;
  fillField('clientId', clientId);
  paintRows('clientRows', [
    ['Depository Name', depositoryName],
    depositoryName === 'NSDL' && ['DP ID', dpId],
    ['Pan Card', maskIdentity(firstAcctHolderPanNumber)],
    ['Investor Name', firstAcctHolderName],
    Boolean(emailId) && ['E-mail ID', emailId],
  ]);
  // The chooser is hidden on the page, so it has to be shown before it is filled.
  show('account');
  await offerPayers('account', {
    refusal: 'You are not allowed for this Bid transaction.',
    refused: leave,
  });
}

/** Returns the demat account and the paying account, or undefined after telling the customer what is missing. */
function readInvestor(): Partial<NewBid> | undefined {
  reportStep(`${kind === 'IPO' ? 'bid' : 'rights'}_online_continue_click`);
  const account = chosenAccount('account');
  const typed = readFields({
    client: ['clientId', [Boolean, 'Please select a client ID.']],
    applicationNumber: [
      'applicationNumber',
      [({ length }) => length >= 8, 'Please enter a valid CAFF number.'],
    ],
  });
  // `readFields` checks only the typed fields, so the registration and the account need a check of
  // their own. Returning undefined keeps an incomplete investor out of the order.
  if (!typed || !registration || !account) return undefined;
  return { registration, account: account.AccountNo, applicationNumber: typed.applicationNumber };
}

/** An application can hold as many prices as the issue allows. */
export async function bidOptions(): Promise<void> {
  // A count that is missing, zero or not a number is taken as one bid.
  const most = Number(issue.noOfBidsPerApp) || 1;
  if (most <= 1) await tell('PLQ-INFORMATION', 'Only One Bid is allowed for this IPO.');
  else if (shownBids() < most) {
    // Reached only while there is room: with a limit of 3 and two bids shown, the hint appears and
    // then the third opens. At the limit, the customer gets one of the messages below instead.
    await tell('PLQ-INFORMATION', 'Applying a IPO at cutoff price will increase the success ratio.');
    showNextBid();
  } else if (most === 2) await tell('PLQ-ERROR-001', 'Only Two Bid is allowed for this IPO.');
  else await tell('PLQ-INFORMATION', 'Only Maximum 3 Bids allowed for an IPO');
}

async function isCovered({ bids }: NewBid): Promise<boolean> {
  // A missing balance stops nobody: the bank checks it before it blocks anything.
  const balance = hundredths(chosenAccount('account')!.BalanceAvail);
  if (!(hundredths(largestAmount(bids)) >= balance)) return true;
  await tell(
    'PLQ-INFORMATION',
    'The selected account available balance is less than the applied bid amount.',
  );
  // Returned after the message, so the order that follows isn't sent.
  return false;
}
