import { type ReKycDetails, startReKyc } from '../../bank/kyc.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { openScreen } from '../navigation/screens.ts';
import { tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';
import { belongsTo } from '../session/owners.ts';

declare global {
  /** What the bank knows about the customer whose KYC is renewed. */
  var Cust_ReKYCDetails: ReKycDetails | undefined;
}
belongsTo('customer', { globals: () => ({ Cust_ReKYCDetails: undefined }) });

/** Starts the renewal of the KYC with the customer's Aadhaar number. Returns whether it has begun. */
export async function openDigitalReKyc(): Promise<boolean> {
  if (!(await fetchReKyc())) return false;
  openScreen('Digital_ReKYC');
  return true;
}

/** Fetches what the bank knows about the customer, with the reference of one attempt. */
export async function fetchReKyc(): Promise<boolean> {
  const reply = await callBank(startReKyc, { type: 'init' });
  if (reply) globalThis.Cust_ReKYCDetails = reply.DigitalRekycInitRes;
  return reply !== undefined;
}

/** Returns whether the bank needs a new KYC. If not, the customer is told. */
export async function isKycDue(): Promise<boolean> {
  if (Qzr.custDetails.rekyc !== 'N') return true;
  await tell('PLQ-INFO-001', 'You are already KYC Compliant Customer.');
  return false;
}

/**
 * For customers who ask for the renewal themselves. Without a linked Aadhaar number, they read why they can't have
 * it, and are led to where they can link one.
 */
export async function askForDigitalReKyc(whyNot: string): Promise<void> {
  if (!(await isKycDue())) return;
  if (Qzr.custDetails.aadhaarNumber) {
    await openDigitalReKyc();
    return;
  }
  await tell('PLQ-INFO-001', whyNot);
  openScreen('UpdatePersonalDetails_Dashboard');
}

publish(fernlight.app, { Digital_RekycInitCall: openDigitalReKyc });
