/*
 * Renews a KYC whose details haven't changed. The flow has no form: it starts at the confirmation,
 * checks the declaration and sends the request. Both the rows on the screen and the request come
 * from `known`, which reads the session's customer data, so they stay in step.
 */
import { renewAsKnown } from '../../bank/kyc.ts';
import { checkTerms } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { offerLogout } from '../../kit/page/page.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { reportTap } from '../../shell/analytics.ts';
import { maskIdentity } from '../../shell/formats/masks.ts';
import { leaveRenewal, renewKyc } from './shared/renewal.ts';

const updates = 'UpdatePersonalDetails_Dashboard';

/** What the customer confirms, as the bank wants it back. */
function known() {
  // The date of birth is kept as stored, which is how the request sends it. The rows format it for
  // reading.
  const { custName: Name, DateofBirth: DOB, aadhaarNumber } = Qzr.custDetails;
  // These defaults replace undefined, so absent details go out as empty strings. The mobile number
  // has no default and may stay undefined.
  const {
    CUST_EMAIL: emailId = '',
    CUST_TEMPORARYADDRESS: comAdd = '',
    CUST_PERMANENTADDRESS: perAdd = '',
    CUST_IT_NUM: maskedPan = '',
    CUST_MOB_PHONE: mobNum,
  } = Qzr.custDemographics;
  const maskedAadhaar = maskIdentity(aadhaarNumber);
  return { emailId, comAdd, perAdd, maskedPan, maskedAadhaar, mobNum, DOB, Name };
}

/**
 * `begin` stays inside this module, where the load function calls it. The rest of the flow is for
 * the page.
 */
const { begin, ...flow } = orderFlow({
  steps: [
    'confirm',
    () =>
      checkTerms('reKycDeclaration', 'Kindly accept the declaration to continue') &&
      reportTap('update_rekyc_confirm'),
    ...renewKyc({
      service: renewAsKnown,
      request: () => ({ Request: { custId: Qzr.custDetails.userId, ...known(), CBSRefNo: '' as const } }),
      titles: { success: 'Re-KYC Updated successfully', failure: 'Re-KYC Updation failed' },
      events: {
        submitted: 'update_rekyc_authentication',
        done: 'update_rekyc_successful',
        refused: 'update_rekyc_failure',
      },
    }),
  ],
  // A field added to `known` reaches the request by itself, but needs a row here before the
  // customer can see it.
  rows() {
    const { Name, DOB, mobNum, emailId, comAdd, perAdd, maskedPan, maskedAadhaar } = known();
    return [
      ['Name', Name],
      ['Date of birth', momentText(DOB)],
      ['Mobile number', mobNum],
      ['E-mail', emailId],
      ['Communication address', comAdd, { letter: true }],
      ['Permanent address', perAdd, { letter: true }],
      ['PAN', maskedPan],
      ['Aadhaar number', maskedAadhaar],
    ];
  },
  views: {
    confirm: { title: 'Re-KYC', back: { screen: updates } },
    result: { back: null },
  },
  panelBack: 'close',
  exit: leaveRenewal,
});
export const { proceed, leave, backPressed } = flow;

export function load_RE_KYC(): void {
  // The order starts empty because no step collects input.
  begin({});
}

export { offerLogout as RE_KYC_Shown };
