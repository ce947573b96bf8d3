/*
 * Looks up the customer's policy in a chosen scheme and, when the bank has no record of one,
 * offers to register for it. A change in either field hides a policy that may no longer match. The
 * button sends the enquiry, which ends in painted rows or in the question whether to register.
 * Enquiry and registration share one envelope and differ in the codes they put into it.
 */
import { fetchPolicy, type PolicyInfo, requestInsurance } from '../../bank/insurance.ts';
import { sendOrder } from '../../kit/authorise/sendOnce.ts';
import { fillField } from '../../kit/field/values.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { isPlainAmount } from '../../shell/amounts/moneySums.ts';
import { reportStep } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';
import { schemes, social } from './insuranceSchemes.ts';

const title = { title: 'Insurance Details' };

export async function selectInsuranceType(): Promise<void> {
  const type = typedIn('insuranceType');
  fillField('insuranceScheme');
  hide('policy');
  showIf(type === social, 'insuranceScheme');
  // Only social security goes on to an enquiry. Another type is answered with a notice, and the
  // screen is then opened again.
  if (!type || type === social) return;
  await tell('PLQ-INFORMATION', 'Coming Soon', title);
  openScreen('InsuranceDetails');
}

export function selectInsuranceScheme(): void {
  hide('policy');
}

export async function checkInsuranceDetails(): Promise<void> {
  reportStep('raise_request_submit', 'raise_request_submit_2_2');
  hide('policy');
  const chosen = readFields({
    type: ['insuranceType', [Boolean, 'Please select the insurance type.']],
    scheme: ['insuranceScheme', [Boolean, 'Please select the insurance scheme.']],
  });
  if (!chosen) return;
  // The scheme's key travels as the branch code. For scheme '2' the enquiry carries option '11'
  // and branch code '2'; the request to join that may follow carries option '13' and a null branch
  // code.
  const reply = await callBank(fetchPolicy, requestOf('11', chosen.scheme), {
    noRecords: () => void offerToJoin(schemes[chosen.scheme]),
  });
  const answer = openEnvelope(reply);
  // An answer that is not an object leaves the policy hidden, as it has been since the start of
  // this method.
  if (typeof answer === 'object') showPolicy(answer.PolicyInfo);
}

function showPolicy(policy: PolicyInfo): void {
  // A premium that is not a plain amount is shown as it came instead of being formatted as rupees.
  const { PolicyPremiumAmount: premium } = policy;
  paintRows('policy', [
    ['Name', policy.Name],
    ['Policy number', policy.PolicyNo],
    ['Premium', isPlainAmount(premium) ? rupees(premium) : premium],
    ['Status', policy.Status],
    ['Valid until', momentText(policy.PolicyExprieson)],
    ['Registered on', momentText(policy.DateofRegistration)],
  ]);
  show('policy');
}

/**
 * Runs when the enquiry finds no records. It ends without a message if the customer declines or if
 * `sendOrder` returns nothing.
 */
async function offerToJoin({ name, Option }: (typeof schemes)[string]): Promise<void> {
  const question = `Sorry you have not registered for ${name}. Do you want to register?`;
  if (!(await ask(question))) return;
  const answered = await sendOrder(requestInsurance, requestOf(Option), {
    kind: 'change',
    seenIn: ['your insurance details', 'InsuranceDetails'],
  });
  if (!answered) return;
  const { verdict, reason } = answered;
  // Only a failure is announced as an error; other verdicts show their reason as information.
  await tell(verdict === 'failure' ? 'PLQ-ERROR' : 'PLQ-INFORMATION', reason, title);
}

const requestOf = (Option: string, BranchCode: string | null = null) =>
  callEnvelope('0008', {
    CustID: Qzr.custDetails.custId,
    AcctNo: null,
    Option,
    MobileNo: Qzr.custDetails.mobNo,
    BranchCode,
    Trandate: null,
    SequenceNo: null,
    Tranamt: null,
    Claimamt: null,
    Description: null,
  });
