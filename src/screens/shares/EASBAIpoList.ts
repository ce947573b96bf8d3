import {
  type BidLimits,
  codeOf,
  fetchTerms,
  type InvestorCategory,
  type Issue,
  type IssueKind,
} from '../../bank/shares.ts';
import { fillField, fillSelect } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { defineViews } from '../../kit/views/views.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { literal } from '../../runtime/messages.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { reportStep } from '../../shell/analytics.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { type CallOptions, callBank } from '../../shell/requests/callBank.ts';
import { whyClosed, windowText } from './biddingWindow.ts';
import { fetchIssues, isOpenFor } from './shared/issues.ts';
import { bidding } from './shared/screens.ts';

/** An issue of shares, with the time in which the customer can bid. */
export type ShownIssue = ReturnType<typeof shownIssue>;

const shownIssue = (issue: Issue) => ({ ...issue, window: windowText(issue, bankNow()) });

let kind: IssueKind = 'IPO';
let issues: Issue[] = [];
let chosen: Issue;
/** The investor categories to choose from, in that order. */
let categories: string[] = [];
/** The customer's category in the selected issue. */
let category: InvestorCategory | undefined;
let terms: BidLimits | undefined;

const views = defineViews({
  kinds: { back: { screen: 'EasbaMenu' } },
  issues: { title: () => (kind === 'IPO' ? 'IPO Details' : 'Rights'), back: 'kinds' },
  issue: { title: () => (kind === 'IPO' ? 'IPO Details' : 'Rights'), back: 'issues' },
});
export const backPressed = views.back;

/** The analytics tell the two kinds apart. */
const reportOfKind = (event: string) => reportStep(`${kind.toLowerCase()}_${event}`);

export async function chooseKind(picked: IssueKind): Promise<void> {
  if (!(await isOpenFor(picked))) return;
  const forOwners = 'RIGHTS can be applicable only to the existing shareholders of the company';
  const labels = { yes: literal('LIT_OK'), no: literal('LIT_CANCEL') };
  if (picked === 'RIGHTS' && !(await ask(forOwners, labels))) return;
  kind = picked;
  await callEASBAIpoList();
}

async function callEASBAIpoList(): Promise<void> {
  reportOfKind('view_bid_details_click');
  const noRecords = async () => {
    await tell('PLQ-INFORMATION', kind === 'IPO' ? 'No IPO available.' : 'No Rights available.');
    returnTo('EasbaMenu');
  };
  const found = await fetchIssues(kind, { noRecords });
  if (!found) return;
  issues = found;
  if (issues.length > 0) showIssues();
  else await noRecords();
}

const categoriesOf = ({ invrCatList = [] }: Partial<Issue>): InvestorCategory[] => invrCatList;

function showIssues(): void {
  const texts = issues.flatMap(categoriesOf).map(({ investerCategoryDescStr }) => investerCategoryDescStr);
  categories = [...new Set(texts)];
  fillSelect(
    'invrCatList',
    categories.map((desc, place) => ({ val: String(place), desc })),
  );
  showIf(categories.length > 0, 'invrCatList');
  // A single category needs no choice. Among several, only the customer knows theirs.
  if (categories.length === 1) fillField('invrCatList', '0');
  categoryChosen();
  views.show('issues');
}

/** The issue's own record of the selected category. */
const categoryIn = (issue: Issue): InvestorCategory | undefined =>
  categoriesOf(issue).find(
    ({ investerCategoryDescStr }) => investerCategoryDescStr === categories[Number(typedIn('invrCatList'))],
  );

/** Some issues have no investor categories. */
const isForAll = (issue: Issue): boolean => categoriesOf(issue).length === 0;

/** Shows the issues for the selected investor category, or all of them if none is selected. */
export function categoryChosen(): void {
  const isChosen = typedIn('invrCatList') !== '';
  const offered = isChosen ? issues.filter((issue) => isForAll(issue) || categoryIn(issue)) : issues;
  fillList('issues', offered.map(shownIssue));
}

export async function openIssue(row: Element): Promise<void> {
  const issue = recordOf<ShownIssue>(row);
  const asks = 'Please select your investor category first.';
  const isSaid = (text: string) => text !== '' || isForAll(issue);
  if (!checkField('invrCatList', [isSaid, asks])) return;
  reportStep('ipo_view_bid_details_click');
  chosen = issue;
  category = categoryIn(chosen);
  // The list has no prices. Without one, the customer still sees the rest.
  terms = await getInvestor({ silent: true });
  setText('issueName', chosen.issueName);
  paintRows('issueRows', [
    ['Symbol', chosen.issueSymbol],
    category !== undefined && ['Investor category', category.investerCategoryDescStr],
    terms !== undefined && ['Price per share', priceRange(terms)],
    ['Bids from', momentText(chosen.issueStartDate)],
    ['Bids until', momentText(chosen.issueEndDate)],
    ['Bids per application', chosen.noOfBidsPerApp],
  ]);
  views.show('issue');
}

/** A single amount if the price is fixed. */
const priceRange = ({ minBidRate, maxBidRate }: BidLimits): string =>
  [...new Set([minBidRate, maxBidRate].map(rupees))].filter(Boolean).join(' to ');

/** The issue and the investor, as the requests name them. */
const identity = () => ({
  issueSymbol: chosen.issueSymbol,
  investerCatagory: category?.investerCategoryCodeStr,
});

/** Fetches the limits for this investor's bids. */
async function getInvestor(options?: CallOptions): Promise<BidLimits | undefined> {
  reportOfKind('view_bid_details_click');
  const request = { issueType: codeOf(kind), ...identity(), customerId: Qzr.custDetails.userId };
  return (await callBank(fetchTerms, { asbaWebService: { request } }, options))?.asbaWebService.response;
}

export async function lauchbid(): Promise<void> {
  reportOfKind('bid_online_click');
  const reason = whyClosed(chosen, bankNow());
  if (reason) {
    await tell('PLQ-INFORMATION', reason);
    return;
  }
  terms ??= await getInvestor();
  if (!terms) return;
  bidding.open({ kind, issue: chosen, terms, category });
}
