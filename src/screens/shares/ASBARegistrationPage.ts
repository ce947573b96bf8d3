/*
 * Registers a demat account in the customer's own name, so that it can be used for bids.
 * `ASBARegistrationPage_Shown` first fetches the name and PAN into `holder`, which the
 * confirmation rows and the request both read. The flow then reads the typed IDs, has them
 * confirmed, and sends them with `registrationOf`. On the screen the PAN is masked; the request
 * takes the full one from `holder`.
 */
import { type BidAccount, fetchBidder, register } from '../../bank/shares.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { clearFields, fillField } from '../../kit/field/values.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { type Rule, readFields } from '../../kit/rules/rules.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { maskIdentity } from '../../shell/formats/masks.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { seenInRegistrations } from './shared/registrations.ts';

/**
 * `dpId` is 'IN' and six digits for NSDL, and '' for CDSL.
 */
type Ids = Pick<BidAccount, 'depositoryName' | 'dpId' | 'clientId'>;

/** The customer, as the bank has them on record. Nobody else can be registered. */
interface Holder {
  pan: string;
  name: string;
}
/**
 * Unset until the bank's record has arrived. The rows and `registrationOf` read it unchecked, so
 * neither may run before that.
 */
let holder: Holder;

export const { proceed, leave, backPressed } = orderFlow<Ids>({
  steps: [
    'form',
    readIds,
    'confirm',
    () => {
      reportStep('e_asba_registration_confirm');
      return true;
    },
    order(register, {
      request: (ids: Ids) => ({ asbaWebService: { request: registrationOf(ids) } }),
      // Answers 'back' instead of leaving the screen, so the typed IDs aren't given up because of
      // a refusal.
      refused() {
        reportStep('e_asba_registration_failure');
        return 'back';
      },
      afterFailure: () => reportStep('e_asba_registration_failure'),
      kind: 'change',
      seenIn: seenInRegistrations,
    }),
    async (_ids, { reason }) => {
      reportStep('e_asba_registration_success');
      const text = reason || 'You can now bid for new shares with this demat account.';
      await tell('PLQ-INFORMATION', text, { title: 'Customer Registration Successful' });
      return 'leave' as const;
    },
  ],
  rows: ({ depositoryName, clientId, dpId }) => [
    ['Depository Name', depositoryName],
    ['Client ID', clientId],
    depositoryName === 'NSDL' && ['DP ID', dpId],
    ['PAN Card', maskIdentity(holder.pan)],
  ],
  exit: { screen: 'EasbaMenu' },
  views: { confirm: { title: 'Confirmation' } },
});

export async function ASBARegistrationPage_Shown(): Promise<void> {
  holder = await fetchFor('holderFailed', fetchHolder);
  fillField('pan', maskIdentity(holder.pan));
}

/** Returns undefined after telling the customer why the bank's record is missing. */
async function fetchHolder(): Promise<Holder | undefined> {
  const request = { InputValues: { CusId: Qzr.custDetails.userId, KycMode: '1' } } as const;
  const reply = await callBank(fetchBidder, request);
  if (!reply) return undefined;
  const { CUST_IT_NUM = '', CUST_SHRT: name = '' } = reply.Envelope.Body.OutputValues;
  // A missing number becomes '' and fails the check below, so no `Holder` is made without a PAN. A
  // missing name is let through as ''.
  const pan = CUST_IT_NUM.toUpperCase();
  if (pan) return { pan, name };
  await tell('QZR-ERR-PANMISMATCH');
  leave();
  return undefined;
}

export function changedepository(): void {
  const isNsdl = typedIn('depository') === 'NSDL';
  // All three are emptied, not just those being hidden. `readIds` tells the depository by whether
  // there is a CDSL ID, so one left behind would turn an NSDL registration into a CDSL one.
  clearFields('nsdlDpId', 'nsdlClientId', 'cdslClientId');
  showIf(isNsdl, 'nsdlDpId', 'nsdlClientId');
  showIf(!isNsdl, 'cdslClientId');
}

/**
 * Tests the length apart from the pattern: with a count of 6, "12345" fails although it has only
 * digits.
 */
const hasDigits = (count: number, text: string): Rule => [
  (typed) => QzrPattern.number.test(typed) && typed.length === count,
  text,
];

/** Returns the IDs as typed, or undefined after telling the customer what is wrong. */
function readIds(): Ids | undefined {
  reportStep('e_asba_registration_proceed');
  const ids = readFields({
    dpId: ['nsdlDpId', hasDigits(6, 'Your DP ID will be IN followed 6 numbers.')],
    nsdlId: ['nsdlClientId', hasDigits(8, 'Client will be 8 digit number')],
    cdslId: ['cdslClientId', hasDigits(16, 'Client ID will be 16 digit number.')],
  });
  if (!ids) return undefined;
  // For example, 123456 and 12345678 in the NSDL fields give the DP ID 'IN123456' and the client
  // ID '12345678'.
  return ids.cdslId
    ? { depositoryName: 'CDSL', dpId: '', clientId: ids.cdslId }
    : { depositoryName: 'NSDL', dpId: `IN${ids.dpId}`, clientId: ids.nsdlId };
}

/**
 * Registers a single holder in every case. The name and PAN come from `holder`, not from the form,
 * where the PAN field has only the masked text.
 */
function registrationOf({ clientId, dpId, depositoryName }: Ids) {
  const { custId, mobNo } = Qzr.custDetails;
  return {
    clientId,
    dpId,
    depositoryName,
    dpModeOperationcode: 'Single',
    customerId: custId,
    mobileNumber: mobNo,
    firstAcctHolderName: holder.name,
    firstAcctHolderPanNumber: holder.pan,
    emailId: '',
  };
}
