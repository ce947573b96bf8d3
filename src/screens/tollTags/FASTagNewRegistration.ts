/*
 * Registers a logged-in customer for toll tags. The flow checks the terms and the kind of
 * customer, shows the bank's record for confirmation, asks for an OTP and then finishes. Sending
 * the first OTP is what submits the registration: register keeps the issuer's number in
 * transaction, and both the resending and the check of the OTP refer to it. So neither makes sense
 * before register has had an answer.
 */
import { readAnswer } from '../../bank/answers.ts';
import type { Demographics } from '../../bank/kyc.ts';
import { confirmRegistration, registerForTags } from '../../bank/tollTags.ts';
import type { SeenIn } from '../../kit/authorise/unseen.ts';
import { checkTerms } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { defineOtp } from '../../kit/otpSheet/otp.ts';
import { isResent } from '../../kit/otpSheet/tries.ts';
import { maskIdentity } from '../../shell/formats/masks.ts';
import { ask, tell } from '../../shell/question.ts';
import { customer, fetchDemographics } from '../../shell/users/demographics.ts';
import { changeOnce } from './shared/authorised.ts';
import { askTags, callTags, tagCustomer, tagRequest } from './shared/channel.ts';
import { finishRegistration } from './shared/customer.ts';
import { registration } from './shared/screens.ts';

export { viewTermsAndConditions } from './shared/terms.ts';

/** Opening FASTag from the dashboard shows whether the customer is registered. */
const seenIn: SeenIn = ['FASTag on your dashboard', 'LandingPage'];

const otp = defineOtp({
  about: () => Qzr.custDetails.custId,
  digits: 6,
  async send() {
    // By the time an OTP has expired, the issuer may have forgotten the registration.
    const isSent = isResent() ? await sendAnother() : await register();
    return isSent ? 'Please enter the OTP that was sent to your registered mobile number.' : undefined;
  },
  // Whatever isn't a clear success lets the customer try again, including an attempt without a
  // known outcome.
  async check(typed) {
    return (await confirmOtp(typed)) ? 'accepted' : 'again';
  },
});

export const { proceed, leave, backPressed } = orderFlow<{ record: Demographics }>({
  steps: [
    'form',
    checkCustomer,
    'confirm',
    () =>
      ask(
        ' All the details displayed are as per our bank records. Any change in records contact home branch. Do you want to proceed?.',
        { yes: 'Proceed', no: 'Cancel' },
      ),
    otp.ask,
    finishRegistration,
  ],
  // Missing parts of the name leave no gap: "Asha", an empty middle name and "Rao" give "Asha
  // Rao".
  rows: ({ record }) => [
    [
      'Name',
      [record.CUST_FIRST_NAME, record.CUST_MIDDLE_NAME, record.CUST_LAST_NAME].filter(Boolean).join(' '),
    ],
    ['PAN', maskIdentity(record.CUST_IT_NUM)],
    ['Mobile number', record.CUST_MOB_PHONE],
    ['E-mail address', record.CUST_EMAIL],
    ['Permanent address', record.CUST_PERMANENTADDRESS],
    ['Communication address', record.CUST_TEMPORARYADDRESS],
  ],
});

/**
 * Returns undefined to stay on the form when the terms aren't accepted or no record can be had,
 * and "leave" after a refusal that the customer can't resolve here. Low KYC is looked at first, so
 * a customer to whom both refusals apply reads only that one.
 */
async function checkCustomer(): Promise<{ record: Demographics } | 'leave' | undefined> {
  if (!checkTerms('terms', 'Please accept terms & conditions.')) return undefined;
  const { kycCompliant, custType } = Qzr.custDetails;
  const refusal =
    (kycCompliant === 'N' &&
      'Your account is in Low- KYC. Kindly visit home branch to convert the account to full KYC') ||
    (custType === 'C' &&
      'FASTag registration through app is only available for Retail Customer.  Kindly visit home branch to register.');
  if (refusal) {
    await tell('PLQ-ERROR', refusal);
    return 'leave';
  }
  // A record handed over by the previous screen saves a request.
  const record = registration.given() ?? (await customer.latest());
  return record && { record };
}

/** The issuer's number for the registration, which its OTP confirms. */
let transaction = '';

async function register(): Promise<boolean> {
  const record = registration.given() ?? (await fetchDemographics());
  if (!record) return false;
  const reply = await askTags(registerForTags, {
    CUSTOMERDETAILS: asXml('CUSTOMERDETAILS', record),
  });
  // A failed call clears the number, so that a later OTP can't be matched with an earlier
  // registration.
  transaction = reply?.TRANSACTIONID ?? '';
  return reply !== undefined;
}

/**
 * Building the text through the DOM escapes special characters, so an ampersand in an address
 * can't break the XML. Null and undefined become empty elements, and other values are trimmed.
 * Each key becomes an element's name and must be valid as one.
 */
function asXml(name: string, fields: object): string {
  const root = document.implementation.createDocument(null, name).documentElement;
  for (const [field, value] of Object.entries(fields)) {
    const element = root.ownerDocument.createElement(field);
    element.textContent = String(value ?? '').trim();
    root.append(element);
  }
  return new XMLSerializer().serializeToString(root);
}

/**
 * Reads the transaction at the time of each call, so it has the number from the latest
 * registration.
 */
const requestFor = (fields: { OTP: string; TYPE: '1' | '2' }) =>
  tagRequest({ TRANSACTIONID: transaction, ...fields, ...tagCustomer() });

/**
 * Uses the same request as the check, but with TYPE "2" and no OTP. The bank's own message is
 * shown if it has one.
 */
async function sendAnother(): Promise<boolean> {
  const reply = await callTags(confirmRegistration, requestFor({ OTP: '', TYPE: '2' }));
  if (reply) {
    await tell('Success', readAnswer(confirmRegistration, reply).reason || 'A new OTP has been sent.');
  }
  return reply !== undefined;
}

/** Completes the registration with the OTP. Tells the customer why if it is refused. */
async function confirmOtp(typed: string): Promise<boolean> {
  const request = requestFor({ OTP: typed, TYPE: '1' });
  const answered = await changeOnce(confirmRegistration, request, { kind: 'change', seenIn });
  // Only a definite failure is explained here. Any other outcome but success just returns false.
  if (answered?.verdict === 'failure') await tell(...readAnswer(confirmRegistration, answered.reply).notice!);
  return answered?.verdict === 'success';
}
