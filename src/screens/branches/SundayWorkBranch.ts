/*
 * Loads the branches that open on Sundays and shows the details of the one selected. One load
 * fills both the list and the select, and both ways of selecting end in `fetchBranch`. `shown`
 * holds the name of the branch on the page; it steers the back button and restores the select when
 * a fetch brings nothing.
 */
import { fetchSundayBranch, fetchSundayBranches, type SundayBranch } from '../../bank/branches.ts';
import { fillField, fillSelect } from '../../kit/field/values.ts';
import { fillList, listFailed, recordOf, sayFound } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { defineViews } from '../../kit/views/views.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';

const information: WayOut = { screen: 'Info_Corner' };
/** The branch whose details are on the page, if any. */
let shown = '';

/**
 * Back from the list depends on how the customer got there. After "Search another branch" it
 * returns to the details still on the page; before any branch was shown it leaves for
 * `Info_Corner`.
 */
const views = defineViews({
  list: { back: (): void => (shown ? views.show('branch') : leaveTo(information)) },
  branch: { back: information },
});
export const backPressed = views.back;

export async function load_SundayWorkBranch(): Promise<void> {
  const request = callEnvelope('0042', { Option: 'sunholidaylist' });
  const reply = await callBank(fetchSundayBranches, request);
  // A failed call marks the list as failed, which differs from a reply without branches: that one
  // fills an empty list and tells the customer.
  if (!reply) {
    listFailed('listBranch');
    return;
  }
  const { SunBrnList: branches = [] } = openEnvelope(reply) ?? {};
  fillList('listBranch', branches);
  fillSelect(
    'SunBrnDet_brnName',
    branches.map(({ BranchName }) => BranchName),
  );
  if (branches.length === 0) await tell('PLQ-ERROR', 'There is no branch to show.');
}

export async function onClickBranchList(row: Element): Promise<void> {
  await fetchBranch(recordOf<SundayBranch>(row).BranchName);
}

export async function sundayBranchDetailsCheck(): Promise<void> {
  await fetchBranch(typedIn('SunBrnDet_brnName'));
  // If another branch's details don't arrive, the field returns to the branch on the page.
  fillField('SunBrnDet_brnName', shown);
}

async function fetchBranch(brname: string): Promise<void> {
  const request = callEnvelope('0043', { Option: 'sunbrdet', brname });
  const branch = openEnvelope(await callBank(fetchSundayBranch, request))?.SunBrnDet;
  // Nothing has changed at this point, so the previous branch stays on the page and in `shown`.
  if (!branch) return;
  shown = brname;
  // After a tap in the list, the select doesn't show this branch yet.
  fillField('SunBrnDet_brnName', shown);
  paintRows('branchDetails', [
    ['Full days', shownHours(branch.BUS_HRS_FULLDAY)],
    ['Half days', shownHours(branch.BUS_HRS_HALFDAY)],
    ['Mobile number', branch.MOBILENUMBER],
    ['Address', branch.BRANCHDETAILS, { letter: true }],
  ]);
  views.show('branch');
}

/** A range of hours stays on one line. */
const shownHours = (hours = ''): string => hours.replaceAll(' to ', '\u00a0to\u00a0');

/**
 * Undoes the previous search before the list appears: the search field is emptied, the records are
 * searched with an empty text, and the message about the result is reset. Otherwise the customer
 * could return to a list still narrowed to the last search.
 */
export function branchnamesrch(): void {
  fillField('listBranch_search');
  fernlight.util.searchRecords('listBranch', '');
  sayFound('listBranch', false);
  views.show('list');
}
