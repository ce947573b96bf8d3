import { defineRequestOtp } from '../../kit/serviceRequest/requestOtp.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { store } from '../../runtime/store.ts';
import { checkEligibility, validatecustomer } from '../../shell/documents/serviceRequests.ts';
import { tell } from '../../shell/question.ts';
import { menuScreen } from '../menus/shared/menuScreen.ts';
import { clickofODR } from './shared/claims.ts';

const { load, shown, open, backPressed } = menuScreen('ServiceRequests');

export { backPressed, shown as ServiceRequests_Shown };

export function load_ServiceRequests(): void {
  load();
  // The profile's update leads back here unless it was opened from the profile.
  Object.assign(globalThis, { backScreen: 'Services' });
}

const askOtp = defineRequestOtp();

/** An account is moved only for a customer whom the bank knows well, and who has shown that it is he. */
async function openBranchPorting(): Promise<void> {
  const refusals = {
    KYC: 'Branch porting is allowed only for KYC verified customers',
    AGE: 'Minor customers are not allowed for Branch porting',
  };
  const barred = validatecustomer();
  if (barred) {
    await tell('PLQ-ERROR', refusals[barred.bar]);
    return;
  }
  const hasLeft = watchScreen();
  const isOpen = await checkEligibility('BRANCH_PORTING');
  if (!isOpen || hasLeft() || !(await askOtp('BRANCH_PORTING'))) return;
  store('PORTINGBACK', '');
  fernlight.util.launchScreen('BranchPorting_Request', 9);
}

async function openAccountStatement(): Promise<void> {
  const { app, util } = fernlight;
  const service = 'Physical_Statement';
  const hasLeft = watchScreen();
  const answer = await checkEligibility(service, { offersTickets: false });
  if (!answer) return;
  const { ErrorMessage: notice = '' } = answer;
  if (!['', 'Allowed', 'No Records Found'].includes(notice)) await tell('PLQ-INFO-001', notice);
  if (hasLeft() || !(await askOtp(service))) return;
  await app.getparam();
  if (!hasLeft()) util.launchScreen('AccountStatement', 9);
}

export const SerReq = { onServiceReqMenu: open, openBranchPorting, openAccountStatement, clickofODR };
