/*
 * Shows the customer's applications for shares, and changes or withdraws the bids of one.
 * `chooseKind` sets `kind` and fills the list, then `openApplication` sets `listed` and `placed`;
 * both order flows read these shared variables, so they need that order of calls. The flows
 * identify the application through `identity`, share their outcome handling through `orderOf`, and
 * end by telling the customer and answering 'restart'.
 */
import {
  type Application,
  type Bid,
  changeBid,
  codeOf,
  type Issue,
  type IssueKind,
  type PlacedApplication,
  withdrawBid,
} from '../../bank/shares.ts';
import { fillField } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { defineViews } from '../../kit/views/views.ts';
import type { WayOut } from '../../kit/views/wayOut.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { fetchApplications, showApplication } from './shared/applications.ts';
import { bidOrder } from './shared/bidOrder.ts';
import { paintBids, readBids, startBids } from './shared/bids.ts';
import { fetchIssues, isOpenFor } from './shared/issues.ts';

let kind: IssueKind = 'IPO';
/** The tapped application, as the list has it and in full. */
let listed: Application;
let placed: PlacedApplication;
/**
 * An entry is missing until its fetch in `chooseKind` has ended, so readers must cope with
 * undefined.
 */
const issues: Partial<Record<IssueKind, Issue[]>> = {};

const views = defineViews({
  kinds: { back: { screen: 'EasbaMenu' } },
  list: {
    // A function, because `kind` can change after the views are defined.
    title: () => (kind === 'IPO' ? 'IPO Application Status' : 'Rights Application Status'),
    back: 'kinds',
  },
  details: { back: 'list' },
  form: { back: 'details' },
  confirm: { title: 'Verify and Confirm', back: 'form' },
});
export const backPressed = views.back;

/** Reopens the screen, because the application has changed, or may have. */
const launchasbastatus = () => returnTo('ASBAPaymentStatus');

const done = { edit: 'Bid details updated succesfully', delete: 'Bid details Deleted succesfully' };

/**
 * Makes the last step of a flow: the message is awaited first, so the customer has seen it before
 * 'restart' is returned.
 */
const tellAndRestart = (step: keyof typeof done) => async (): Promise<'restart'> => {
  await tell('PLQ-INFORMATION', done[step]);
  return 'restart';
};

/** What a change and a withdrawal have in common. */
const orderOf = (step: keyof typeof done) => ({
  done: done[step],
  // For the step 'edit', success gives `bid_application_status_edit_success`, and anything else
  // `bid_application_status_edit_failure`.
  event: (isDone: boolean) => `bid_application_status_${step}_${isDone ? 'success' : 'failure'}`,
  afterFailure: launchasbastatus,
  refused: 'restart' as const,
});

/** Identifies the application as the list does. */
const identity = () => {
  // A missing category or symbol is sent as '' rather than left out.
  const { appRefNum, investorCategoryCode = '', issueSymbol = '' } = listed;
  return { appRefNum, issueSymbol, issueType: codeOf(kind), investerCatagory: investorCategoryCode };
};

const exit: WayOut = { screen: 'EasbaMenu' };

const change = orderFlow<{ bids: Bid[] }>({
  shared: views,
  steps: [
    'form',
    () => {
      // Without valid bids, nothing is painted and the step returns what `readBids` gave.
      // Otherwise the bids are painted before the confirmation opens, and passed on for the
      // request.
      const bids = readBids();
      if (bids) paintBids('newBid', bids, placed);
      return bids && { bids };
    },
    'confirm',
    bidOrder(changeBid, {
      request: ({ bids }) => ({ ...identity(), appBidList: bids }),
      ...orderOf('edit'),
    }),
    tellAndRestart('edit'),
  ],
  rows: () => [
    ['IPO Details', placed.issueName],
    ['From Account No', placed.acctNum],
    ['Client ID', placed.clientId],
  ],
  exit,
});
export const { proceed } = change;

/**
 * Has neither a form nor a confirmation view: the question takes their place, and so there are no
 * rows to show.
 */
const withdrawal = orderFlow<object>({
  shared: views,
  steps: [
    'details',
    () => ask('Do you want to withdraw the bid?'),
    bidOrder(withdrawBid, { request: identity, ...orderOf('delete') }),
    tellAndRestart('delete'),
  ],
  rows: () => [],
  exit,
});
export const withdrawissue = withdrawal.proceed;

export async function chooseKind(picked: IssueKind): Promise<void> {
  if (!(await isOpenFor(picked))) return;
  // Set only after the check, so a kind that isn't open leaves the earlier choice in place. The
  // title, the filter and `endOf` all depend on it.
  kind = picked;
  const applications = await fetchApplications();
  if (!applications) return;
  fillField('bidrefdetail_search');
  // An application without a kind is better seen in both lists than in none.
  const other = codeOf(kind === 'IPO' ? 'RIGHTS' : 'IPO');
  // For 'IPO', `other` is the code for rights, and only applications with that code are dropped.
  // One with an undefined `issueType` differs from both codes and stays.
  fillList(
    'bidrefdetail',
    applications.filter(({ issueType }) => issueType !== other),
  );
  views.show('list');
  reportStep('bid_application_status_click');
  // The issues only add until when a bid can be changed, so the customer doesn't wait for them.
  issues[picked] = await fetchIssues(picked, { background: true });
}

/**
 * Looks in the issues of the current `kind` when it is called. It gives undefined while they are
 * still loading, or if none has the symbol.
 */
const endOf = (symbol: string): string | undefined =>
  issues[kind]?.find(({ issueSymbol }) => issueSymbol === symbol)?.issueEndDate;

export async function openApplication(row: Element): Promise<void> {
  listed = recordOf(row);
  const found = await showApplication(listed, {}, endOf);
  if (!found) return;
  placed = found;
  // Withdrawn bids can't be changed or withdrawn again.
  showIf((found.bidDetails?.appBidList ?? []).length > 0, 'changes');
  views.show('details');
}

export function editclick(): void {
  reportStep('bid_application_status_edit_click');
  // The form is filled with the bids already placed before the flow begins, so the customer edits
  // those and doesn't start from nothing.
  startBids(placed, placed.bidDetails?.appBidList);
  change.begin({});
}
