import { applyForProduct, fetchLockerBranches, type LockerBranch } from '../../bank/serviceRequests.ts';
import { accountCards, offerAccounts } from '../../kit/accounts/chooser.ts';
import { fillField } from '../../kit/field/values.ts';
import { pick } from '../../kit/picker/picker.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope } from '../../shell/requests/envelope.ts';
import { demat, locker } from './shared/products.ts';
import { requestOfBank } from './shared/requests.ts';

let branches: LockerBranch[] | undefined;
let branch: LockerBranch | undefined;

export const backPressed = wayBack({ screen: 'Requests' });

export function ApplyOnline_Shown(): void {
  const accounts = accountCards({ kinds: ['CA', 'SB'] });
  offerAccounts('acc_num', accounts, { chosen: accounts[0]?.AccountNo });
}

export function optionOnChange({ value }: HTMLSelectElement): void {
  showIf(value === demat, 'acc_num');
  showIf(value === locker, 'branch_name');
}

export async function branchnamesrch(): Promise<void> {
  branches ??= await fetchBranches();
  if (!branches) return;
  const chosen = await pick({
    title: 'Select branch',
    from: branches,
    show: ({ BRANCH_NAME }) => ({ title: BRANCH_NAME }),
    search: 'Search branches',
  });
  if (!chosen) return;
  branch = chosen;
  fillField('branch_name', branch.BRANCH_NAME);
}

async function fetchBranches(): Promise<LockerBranch[] | undefined> {
  const request = callEnvelope('0028', {
    KEYWORD: 'QZRGETBRN',
    REMARKSID: Qzr.custDetails.custId,
    CUSTOMREMARK: '2',
    DATETIMESTAMP: null,
  });
  const reply = await callBank(fetchLockerBranches, request);
  return reply?.OMBRINERESP.RESPONSEFROMESB.BRANCH_INFO?.BRANCH;
}

export async function applyOnlineCheck(): Promise<void> {
  reportStep('Requests_Apply_Now_Submit', 'requests_apply_now_submit_click');
  const typed = readFields({
    product: ['apply_type', [Boolean, 'Please select the type.']],
    account: ['acc_num', [Boolean, 'Please select the account number.']],
    branch: ['branch_name', [Boolean, 'Please select the branch name.']],
  });
  if (!typed) return;
  const { product, account } = typed;
  const application = {
    Option: product,
    ...(product === demat && { AcctNo: account }),
    ...(product === locker && { BranchCode: branch?.BRANCH_CODE }),
  };
  const heard = await requestOfBank(applyForProduct, application, {
    title: 'Apply now',
    nothing: 'No information found for this account.',
  });
  // After an answer, the customer can apply for something else.
  if (heard === 'unknown') backPressed();
}
