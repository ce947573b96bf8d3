/*
 * Fills the list of accounts and turns the ticked ones into one text for the phone to share. The
 * selection is read from the checked boxes in the page at the moment of the tap, and `recordOf`
 * leads from a box back to its account. `callShareAPI` either shares the joined lines or asks for
 * a selection.
 */
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { textsOf } from '../../runtime/values.ts';
import type { DebitAccount } from '../../shell/accounts/debit.ts';
import { allowedAccounts } from '../../shell/accounts/debit.ts';
import { reportTap } from '../../shell/analytics.ts';
import { shareText } from '../../shell/device/shareText.ts';
import { tell } from '../../shell/question.ts';

/** An account to share, with the customer's tick. */
export type SharedAccount = DebitAccount & { isShared?: string };

export function AccountDetailsSharing_Shown(): void {
  fillList('container_list_1', allowedAccounts());
}

/** Returns a line for each selected account. */
function getAccountList(): string {
  const ticked = document.querySelectorAll('#fgp_container_list_1_ul input:checked');
  return [...ticked]
    .map((box) => {
      // The bank's record of an account may lack the branch.
      const { AccountNo, BRANCH_DET, IFSC_CODE } = textsOf(recordOf<SharedAccount>(box));
      return `Account No - ${AccountNo}, Branch Name - ${BRANCH_DET}, IFSC - ${IFSC_CODE}\n `;
    })
    .join('');
}

async function callShareAPI(): Promise<void> {
  // Stands before the check, so a tap without a selection is reported too.
  reportTap('account_details_share');
  const textToShare = getAccountList();
  // Joining no lines gives an empty text. One ticked account is enough to fill it, as the labels
  // are in the line anyway.
  if (!textToShare) {
    await tell('PLQ-INFORMATION', 'Please select atleast one account to share');
    return;
  }
  await shareText(textToShare, 'Failed to share account details. Please try again late.');
}

export const AccountDetailsSharing = { callShareAPI };

export const backPressed = wayBack({ screen: 'ChangeDisplayName' }, { always: true });
