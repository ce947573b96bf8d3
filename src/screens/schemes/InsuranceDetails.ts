/*
 * Looks up the customer's policy under a chosen insurance scheme and offers to register them if
 * the bank has no record of one. Selecting a type or a scheme hides the policy shown before, and
 * the check then sends the scheme's code. The answer leads to the policy's rows, the offer or an
 * error. Lookup and registration go to the same service through one request builder and differ in
 * `Option`.
 */
import { sendOrder } from '../../kit/authorise/sendOnce.ts';
import { fillField } from '../../kit/field/values.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { isObjectEmpty } from '../../runtime/values.ts';
import { reportStep } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/envelope.ts';
import { ask, tell } from '../../shell/question.ts';
import { schemes, social } from './insuranceSchemes.ts';

/**
 * The names are those of the bank's answer, odd spelling included: renaming one here would leave
 * its row without a value. The two dates are texts that still have to go through `momentText`.
 */
export interface PolicyInfo {
  Name: string;
  PolicyNo: string;
  PolicyPremiumAmount: string;
  Status: string;
  PolicyExprieson: string;
  DateofRegistration: string;
}

const service = 'InsuranceDetails_Req';
const options = { callId: 'InsuranceDetails' };
const title = { title: 'Insurance Details' };
const nothing = 'No information found for this account.';

/**
 * A scheme belongs to its type, so it is cleared at each change. Only the `social` type has
 * schemes to select; an empty type just leaves the row hidden, and any other brings a notice and
 * then opens the screen again.
 */
export async function selectInsuranceType(): Promise<void> {
  const type = typedIn('insuranceType');
  checkField('insuranceType', type, []);
  fillField('insuranceScheme');
  hide('policy');
  showIf(type === social, 'insuranceScheme_row');
  if (!type || type === social) return;
  await tell('PLQ-INFORMATION', 'Coming Soon', title);
  fernlight.util.launchScreen('InsuranceDetails', 9);
}

export function selectInsuranceScheme(): void {
  // With no rules in the list there is nothing to fail, so the value passed doesn't matter.
  checkField('insuranceScheme', '', []);
  hide('policy');
}

export async function checkInsuranceDetails(): Promise<void> {
  reportStep('raise_request_submit', 'raise_request_submit_2_2');
  hide('policy');
  const code = typedIn('insuranceScheme');
  // Both checks run before the results are combined, so a customer who has selected neither sees
  // both messages. Joining them with `&&` would stop at the first.
  const areChosen = [
    checkField('insuranceType', typedIn('insuranceType'), [[Boolean, 'Please select the insurance type.']]),
    checkField('insuranceScheme', code, [[Boolean, 'Please select the insurance scheme.']]),
  ];
  if (!areChosen.every(Boolean)) return;
  const reply = await callBank(service, requestOf({ Option: '11', BranchCode: code }), options);
  // The customer can select another scheme while the request is on its way. The answer is then
  // dropped, as it would show one scheme's policy under the name of another.
  if (!reply || typedIn('insuranceScheme') !== code) return;
  const answer = openEnvelope<'No Record Found' | { PolicyInfo?: PolicyInfo }>(reply);
  // The answer is either a text or an object, so `PolicyInfo` is read only after the type is
  // known.
  const policy = typeof answer === 'object' ? answer.PolicyInfo : undefined;
  // An empty `PolicyInfo` doesn't count as a policy, nor as a reason to register: it ends in the
  // error. Only the exact text `No Record Found` leads to the offer.
  if (policy && !isObjectEmpty(policy)) showPolicy(policy);
  else if (answer === 'No Record Found') await offerToJoin(schemes[code as unknown as keyof typeof schemes]);
  else await tell('PLQ-ERROR', nothing);
}

/**
 * The rows are painted while the block is still hidden, so the details of an earlier policy don't
 * appear first.
 */
function showPolicy(policy: PolicyInfo): void {
  paintRows('policy', [
    ['Name', policy.Name],
    ['Policy number', policy.PolicyNo],
    ['Premium', policy.PolicyPremiumAmount],
    ['Status', policy.Status],
    ['Valid until', momentText(policy.PolicyExprieson)],
    ['Registered on', momentText(policy.DateofRegistration)],
  ]);
  show('policy');
}

/**
 * Nothing is sent until the customer agrees. The request carries the scheme's own `Option` and no
 * branch code, whereas the lookup sends `11` with the scheme's code as `BranchCode`.
 */
async function offerToJoin({ name, Option }: (typeof schemes)[1]): Promise<void> {
  const question = `Sorry you have not registered for ${name}. Do you want to register?`;
  if (!(await ask(question))) return;
  const answered = await sendOrder(service, requestOf({ Option }), {
    ...options,
    // What the bank has to say about it is for the customer to read.
    read: () => ({ look: 'success' }),
    kind: 'change',
    seenIn: ['your insurance details', 'InsuranceDetails'],
  });
  if (!answered) return;
  const said = openEnvelope<string>(answered.reply);
  if (said) await tell('PLQ-INFORMATION', said, title);
  else await tell('PLQ-ERROR', nothing, title);
}

/**
 * Callers name only what differs. `BranchCode` falls back to null, like the other fields that
 * these requests leave unfilled.
 */
const requestOf = ({ Option, BranchCode = null }: { Option: string; BranchCode?: string | null }) =>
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

export const backPressed = wayBack();
