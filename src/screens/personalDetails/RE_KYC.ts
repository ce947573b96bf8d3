/*
 * Renews the customer's KYC with unchanged details, as an order that is confirmed, authorised and
 * then shown with its result. The rows on the page and the request to the bank both come from
 * personalRecord, so a field added to one usually belongs in the other. After a success,
 * noteRenewal ends the pending Re-KYC before the result appears. The exit and a refusal without a
 * response both go through gotoHome, which picks the next screen by a stored flag.
 */
import { leavablePanel } from '../../kit/authorise/authorise';
import type { Outcome } from '../../kit/authorise/outcome';
import { checkTerms } from '../../kit/field/values';
import { orderRoad } from '../../kit/order/order';
import { offerLogout } from '../../kit/page/page';
import { fernlight } from '../../runtime/namespace';
import { retrieve, store } from '../../runtime/store';
import { endReKyc } from '../../shell/afterLogin';
import { endBusy } from '../../shell/busy';
import { tell } from '../../shell/question';
import { personalRecord } from './shared/record';
import { reportTap } from './shared/update';

const updates = 'UpdatePersonalDetails_Dashboard';
const failed = 'KYC Updation failed, Kindly contact branch to update Re-KYC';

const report = (event: string) => fernlight.app.common.setGACustEvntScr(event, event);

/**
 * `begin` is kept out of the exported operations, as load_RE_KYC starts the order.
 */
const { begin, ...road } = orderRoad({
  steps: [
    'confirm',
    () =>
      checkTerms('reKycDeclaration', 'Kindly accept the declaration to continue') &&
      reportTap('update_rekyc_confirm'),
    {
      flow: 'reKyc',
      request: () => {
        const { emailId, comAdd, perAdd, maskedPan, maskedAadhaar, mobNum, DOB, Name } = personalRecord();
        const { userId: custId } = Qzr.custDetails;
        // Listed one by one, so that other members of the record aren't sent.
        const details = { emailId, comAdd, perAdd, maskedPan, maskedAadhaar, mobNum, DOB, Name };
        return { Request: { custId, ...details, CBSRefNo: '' } };
      },
      titles: { success: 'Re-KYC Updated successfully', failure: 'Re-KYC Updation failed' },
      events: {
        submitted: ['update_rekyc_authentication', 'update_rekyc_authentication_click'],
        refused: ['update_rekyc_failure', 'update_rekyc_failure'],
      },
      content: ({ response }) => response,
      // A refusal with a response gets the result page; without one there is nothing to show
      // there, so sayFailed tells the customer and leaves.
      refused: (_outcome, answer) => (answer?.response ? 'result' : sayFailed),
      // A failure without a reason shows the general text; with any other look the reason stays
      // empty.
      result: ({ look, reason }) => ({ reason: look === 'failure' ? reason || failed : '' }),
      seenIn: ['your personal details', updates],
    },
    noteRenewal,
    'result',
  ],
  rows() {
    const { Name, DOB, mobNum, emailId, comAdd, perAdd, maskedPan, maskedAadhaar } = personalRecord();
    return [
      ['Name', Name],
      ['Date of birth', DOB],
      ['Mobile number', mobNum],
      ['E-mail', emailId],
      ['Communication address', comAdd, { letter: true }],
      ['Permanent address', perAdd, { letter: true }],
      ['PAN', maskedPan],
      ['Aadhaar number', maskedAadhaar],
    ];
  },
  views: {
    confirm: { title: 'Re-KYC', back: { screen: updates, animation: 9 } },
    authorise: leavablePanel,
    result: { header: false, back: null },
  },
  exit: gotoHome,
  search: false,
});
export const { proceed, restart, leave, backPressed } = road;

export function RE_KYC_Shown(): void {
  fernlight.app.appUtilitiesInit();
  endBusy();
  offerLogout();
  store('QZR-AUTH-SCR-BACK', updates);
}

export function load_RE_KYC(): void {
  begin({});
}

/**
 * Returns true whatever the look, so that a failure goes on to the result step as well.
 */
function noteRenewal(_order: object, { look }: Outcome): true {
  if (look === 'success') {
    endReKyc();
    report('update_rekyc_successful');
  }
  return true;
}

async function sayFailed(): Promise<void> {
  // Awaited, so that the screen doesn't change before the message is done with.
  await tell('PLQ-ERROR', failed);
  gotoHome();
}

/** A KYC that is still due leads back to the details. */
function gotoHome(): void {
  const isHeld = retrieve('ENFREKYC') === 'Y';
  if (!isHeld) globalThis.KYCPopShown = false;
  fernlight.util.launchScreen(isHeld ? updates : 'LandingPage', 9);
}
