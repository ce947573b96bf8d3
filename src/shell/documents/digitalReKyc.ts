import { type ReKycDetails, startReKyc } from '../../bank/kyc.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { callBank } from '../callBank.ts';
import { tell } from '../question.ts';
import { openScreen } from '../screens.ts';
import { belongsTo } from '../session/owners.ts';

declare global {
  /** What the bank knows of the customer whose KYC is renewed. */
  var Cust_ReKYCDetails: ReKycDetails | undefined;
}
belongsTo('customer', { globals: () => ({ Cust_ReKYCDetails: undefined }) });

/** Starts the renewal of the customer's KYC with his Aadhaar number. Answers whether it has begun. */
async function Digital_RekycInitCall(): Promise<boolean> {
  if (!(await fetchReKyc())) return false;
  openScreen('Digital_ReKYC');
  return true;
}

/** Gets what the bank knows of the customer, with the reference of one attempt. */
export async function fetchReKyc(): Promise<boolean> {
  const reply = await callBank(startReKyc, { type: 'init' }, { paint: true });
  if (reply) globalThis.Cust_ReKYCDetails = reply.DigitalRekycInitRes;
  return reply !== undefined;
}

/** Answers whether the bank wants a new KYC; if not, the customer is told. */
export async function isKycDue(): Promise<boolean> {
  if (retrieve('REKYC_DUE') !== 'N') return true;
  await tell('PLQ-INFO-001', 'You are already KYC Compliant Customer.');
  return false;
}

/** The customer asks for it himself. Without a linked Aadhaar number he reads why not, and is led to where he can link it. */
export async function askForDigitalReKyc(whyNot: string): Promise<void> {
  if (!(await isKycDue())) return;
  if (Qzr.custDetails.aadhaarNumber) {
    await Digital_RekycInitCall();
    return;
  }
  await tell('PLQ-INFO-001', whyNot);
  openScreen('UpdatePersonalDetails_Dashboard');
}

const app = { Digital_RekycInitCall };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace.ts' {
  interface App extends Published {}
}
