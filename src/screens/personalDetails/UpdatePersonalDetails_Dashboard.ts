import { checkRenewal } from '../../bank/kyc.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { isDeclared } from '../../kit/serviceRequest/proof.ts';
import { defineRequestOtp } from '../../kit/serviceRequest/requestOtp.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { literal } from '../../runtime/messages.ts';
import { setText } from '../../runtime/page/text.ts';
import { hide, showIf } from '../../runtime/page/visibility.ts';
import { accounts } from '../../shell/accounts/list.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openDigitalReKyc } from '../../shell/documents/digitalReKyc.ts';
import { checkEligibility, whyBarred } from '../../shell/documents/serviceRequests.ts';
import { isHeldByKyc } from '../../shell/navigation/page.ts';
import { openScreen, returnTo } from '../../shell/navigation/screens.ts';
import { announceMenu } from '../../shell/navigation/way.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { explainOverdueKyc } from '../../shell/session/afterLogin.ts';
import { logOutForGood } from '../../shell/session/logout.ts';
import { customer } from '../../shell/users/demographics.ts';
import { personalDetails } from '../../shell/users/profile.ts';
import { type Detail, type DetailId, detailList, details, rowIdOf, valueIdOf } from './details.ts';
import { emptyEmailForm, type NewEmail, orderEmail, proved, readEmail, verifyEmail } from './emailUpdate.ts';
import { newAddress } from './shared/screens.ts';
import { tellOfUpdate } from './shared/update.ts';

const isDue = () => Qzr.custDetails.rekyc !== 'N';

announceMenu();

const { begin, ...flow } = orderFlow<NewEmail>({
  steps: [
    'list',
    'email',
    readEmail,
    'confirm',
    () => reportTap('update_email_confirm') && isDeclared(),
    orderEmail,
    tellOfUpdate('Email'),
  ],
  rows: ({ email }) => [
    ['New e-mail', email],
    ['Registered e-mail', Qzr.custDemographics.CUST_EMAIL],
  ],
  exit: leaveUpdates,
});
export const { proceed, backPressed } = flow;

export async function load_UpdatePersonalDetails_Dashboard(): Promise<void> {
  const hasLeft = watchScreen();
  offerLogout();
  showIf(!isHeldByKyc(), 'BackButton');
  paintDetails();
  showIf(isDue(), 'rekyc_btn_main_div');
  // These two don't renew a KYC.
  const hasContacts = !isHeldByKyc() && personalDetails.given() !== 'renewal';
  for (const id of ['Email', 'MobileNumber'] as const) showIf(hasContacts, rowIdOf(id));
  const isAskedForEmail = personalDetails.given() === 'email';
  document.getElementById(rowIdOf('Email'))?.classList.toggle('update-wanted', isAskedForEmail);
  // One after the other: the first reply ends the busy state, and nobody must confirm details that aren't here yet.
  await showDetails();
  if (isDue()) await askIfDue();
  if (isHeldByKyc() && !hasLeft()) await explainOverdueKyc();
}

/** The customer may have renewed the KYC since the login, and come here because the reply was lost. */
async function askIfDue(): Promise<void> {
  const record = await accounts.renew({ silent: true, anywhere: false });
  if (record?.CUSTOMERDET.REKYC !== 'N') return;
  Qzr.custDetails.rekyc = 'N';
  hide('rekyc_btn_main_div');
  // A customer whom the KYC kept here is done. The dashboard is open to them again.
  if (isHeldByKyc()) returnTo('LandingPage');
}

/** Customers must see the bank's details before they can change or confirm any. */
async function showDetails(): Promise<void> {
  const isThere = (await customer.latest()) !== undefined;
  if (isThere) paintDetails('Not registered yet');
  showIf(isThere, 'details');
  showIf(!isThere, 'detailsFailed');
}

/** Missing details stay blank until the record has arrived. */
function paintDetails(missing = '\u00a0'): void {
  for (const [id, { shows }] of detailList) setText(valueIdOf(id), momentText(shows() || missing));
  const isBarred = whyBarred() !== undefined;
  document.getElementById('updates')?.classList.toggle('updates-barred', isBarred);
  setText(
    'correction',
    isBarred
      ? 'otherwise ask your home branch to correct it first.'
      : 'otherwise change first what is wrong.',
  );
}

const atBranch = (name: string) =>
  `${name} already updated in bank records. Kindly visit Home branch for updation.`;

/** Asks first whether the customer may, whether the bank accepts it now, and for an OTP. */
async function openUpdate(id: DetailId): Promise<void> {
  const barred = whyBarred();
  if (barred) {
    await tell('PLQ-ERROR', barred.text);
    return;
  }
  const { panNumber, aadhaarNumber } = Qzr.custDetails;
  if ((id === 'Pan' && panNumber) || (id === 'Aadhaar' && aadhaarNumber)) {
    await tell('PLQ-INFORMATION', atBranch(id === 'Pan' ? 'PAN' : 'Aadhaar'));
    return;
  }
  const { service, event, screen }: Detail = details[id];
  reportTap(event);
  if (!(await checkEligibility(service)) || !(await askOtp(service))) return;
  if (screen) openScreen(screen);
  else if (id === 'Email') {
    emptyEmailForm();
    begin({}, 'email');
  } else await openAddress(service);
}

const askOtp = defineRequestOtp();

/** With an Aadhaar number, the customer can use the address registered there. */
async function openAddress(kind: string): Promise<void> {
  const labels = { yes: literal('LIT_VIA_AADHAAR'), no: literal('LIT_MANUAL') };
  const isByAadhaar =
    Qzr.custDetails.aadhaarNumber && (await ask('Kindly choose your mode of address update.', labels));
  if (!isByAadhaar) {
    newAddress.open(kind);
    return;
  }
  await openDigitalReKyc();
}

/** Opens the renewal of the KYC, where the customer confirms the bank's details. */
async function openRenewal(): Promise<void> {
  reportTap('update_rekyc_confirm_details');
  const mayRenew = await callBank(checkRenewal, { RekycInitReq: {} });
  if (mayRenew) openScreen('RE_KYC');
}

/** Returns to the previous page. With a mandatory KYC, the only way out is to log out. */
function leaveUpdates(): void {
  globalThis.KYCPopShown = false;
  if (isHeldByKyc()) logOutForGood();
  else leaveTo();
}

export const UpdtPrsnlDtl_Dashboard = {
  showDetails,
  UpdateDetails: openUpdate,
  reKycLaunch: openRenewal,
  update_Email: verifyEmail,
  emailEdited: proved.paint,
};
