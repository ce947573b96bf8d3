/*
 * Fetches the customer's home branch and paints it as rows of details and a list of staff
 * contacts. If no branch comes back, the failure element is shown and nothing is painted. A tapped
 * contact is turned into a mail through the record behind its row, not through the text on the
 * page.
 */
import { type BranchContact, fetchHomeBranch } from '../../bank/branches.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { paintRows, withBreaks } from '../../kit/rows/rows.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { writeToBank } from '../../shell/device/support.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';

export async function callHomeBranchDetails(): Promise<void> {
  hide('branchFailed');
  const request = callEnvelope('0055', {
    Option: 'brnstaffinfo' as const,
    Custid: Qzr.custDetails.custId,
    Module: '1',
  });
  const branch = openEnvelope(await callBank(fetchHomeBranch, request));
  showIf(!branch, 'branchFailed');
  if (!branch) return;
  paintRows('branchRows', [
    ['Branch', branch.BRANCH_NAME],
    ['Address', branch.ADDRESS, { letter: true }],
    ['Phone', branch.PHONE],
    ['IFSC', branch.IFSC_CODE],
  ]);
  // Contacts without an address are dropped before the list is filled, so an index in `staff` is
  // also the row's number in the element ids. If the second of three contacts has no EMAIL, the
  // third one is written to `Staff__EMAIL_1`.
  const staff = (branch.STAFF ?? []).filter(({ EMAIL }) => EMAIL);
  fillList('staff', staff);
  staff.forEach(({ EMAIL }, row) => {
    document.getElementById(`Staff__EMAIL_${row}`)?.replaceChildren(...withBreaks(EMAIL));
  });
  showIf(staff.length > 0, 'branchStaff');
}

export function sendMail(row: Element): void {
  writeToBank(recordOf<BranchContact>(row).EMAIL);
}

export function launchAccountPorting(): void {
  openScreen('BranchPorting_Request');
}

export { callHomeBranchDetails as load_HomeBranchDetails };
