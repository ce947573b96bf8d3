import { type Category, codeOf, fetchTerms, type Issue, type IssueKind } from '../../bank/shares.ts';
import { fillField, fillSelect } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { defineViews } from '../../kit/views/views.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { literal } from '../../runtime/messages.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { callBank, type Notice } from '../../shell/callBank.ts';
import { ask, tell } from '../../shell/question.ts';
import { whyClosed, windowText } from './biddingWindow.ts';
import { isOpenFor } from './shared/issueKinds.ts';
import { fetchIssues } from './shared/issues.ts';

let kind: IssueKind = 'IPO';
let issues: Issue[] = [];
let chosen: Issue;
/** What investors can be to the companies, in their order on offer. */
let categories: string[] = [];
/** What the customer is to the company in which he bids. */
let category: Category | undefined;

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
  store('TYPEOFISSUE', kind);
  store('ISSUETYPE', kind);
  const none: Notice = ['PLQ-INFORMATION', kind === 'IPO' ? 'No IPO available.' : 'No Rights available.'];
  const toMenu = () => fernlight.util.launchScreen('EasbaMenu', 10);
  const found = await fetchIssues(kind, {
    // With a text, whatever it is, the bank says that there is nothing to bid for.
    failure: {
      codes: { REX_0: none, 'VYL-FM-EX-017': none },
      texts: { '': ['PLQ-ERROR-001'] },
      otherCode: none,
    },
    afterFailure: (code) => code === none[0] && toMenu(),
  });
  if (!found) return;
  issues = found;
  if (issues.length === 0) {
    await tell(...none);
    toMenu();
    return;
  }
  showIssues();
}

const categoriesOf = ({ invrCatList = [] }: Partial<Issue>): Category[] => invrCatList;

function showIssues(): void {
  const texts = issues.flatMap(categoriesOf).map(({ investerCategoryDescStr }) => investerCategoryDescStr);
  categories = [...new Set(texts)];
  fillSelect(
    'invrCatList',
    categories.map((desc, place) => ({ val: String(place), desc })),
  );
  showIf(categories.length > 0, 'categoryRow');
  // Nobody has to choose from one. Of several only he knows which.
  if (categories.length === 1) fillField('invrCatList', '0');
  categoryChosen();
  views.show('issues');
}

/** What the issue calls an investor of the chosen category. */
const categoryIn = (issue: Issue): Category | undefined =>
  categoriesOf(issue).find(
    ({ investerCategoryDescStr }) => investerCategoryDescStr === categories[Number(typedIn('invrCatList'))],
  );

/** Some companies take everybody for the same. */
const isForAll = (issue: Issue): boolean => categoriesOf(issue).length === 0;

/** Shows the issues in which he can bid; all of them until he has said as what. */
export function categoryChosen(): void {
  const isChosen = typedIn('invrCatList') !== '';
  checkField('invrCatList', '', []);
  const now = new Date();
  const offered = isChosen ? issues.filter((issue) => isForAll(issue) || categoryIn(issue)) : issues;
  fillList(
    'issues',
    offered.map((issue) => ({ ...issue, window: windowText(issue, now) })),
  );
}

export function openIssue(row: Element): void {
  const issue = recordOf<Issue>(row);
  const asks = 'Please say first as what you bid.';
  const isSaid = (text: string) => text !== '' || isForAll(issue);
  if (!checkField('invrCatList', typedIn('invrCatList'), [[isSaid, asks]])) return;
  reportStep('ipo_view_bid_details_click');
  chosen = issue;
  category = categoryIn(chosen);
  setText('issueName', chosen.issueName);
  paintRows('issueRows', [
    ['Symbol', chosen.issueSymbol],
    category !== undefined && ['You bid as', category.investerCategoryDescStr],
    ['Bids from', momentText(chosen.issueStartDate)],
    ['Bids until', momentText(chosen.issueEndDate)],
    ['Bids in an application', chosen.noOfBidsPerApp],
  ]);
  const reason = whyClosed(chosen, new Date());
  setText('whyClosed', reason ?? '');
  showIf(reason !== undefined, 'closed');
  showIf(reason === undefined, 'bidOnline');
  views.show('issue');
}

export async function lauchbid(): Promise<void> {
  reportOfKind('bid_online_click');
  const reason = whyClosed(chosen, new Date());
  if (reason) await tell('PLQ-INFORMATION', reason);
  else await getInvestor();
}

/** Fetches what this investor may bid, for the screen on which he does. */
async function getInvestor(): Promise<void> {
  reportOfKind('view_bid_details_click');
  const { issueSymbol, issueName, noOfBidsPerApp } = chosen;
  const issue = { issueSymbol, investerCatagory: category?.investerCategoryCodeStr };
  const request = { issueType: codeOf(kind), ...issue, customerId: Qzr.custDetails.userId };
  const reply = await callBank(fetchTerms, { asbaWebService: { request } });
  if (!reply) return;
  store('noofBIDPERAPP', noOfBidsPerApp);
  store('ISSUE_NAME', issueName);
  store(
    'GettheInvestor',
    JSON.stringify({ ...reply.asbaWebService.response, ...issue, bidsAs: category?.investerCategoryDescStr }),
  );
  fernlight.util.launchScreen('BidOnline', 9);
}
