import type { SimCard } from '../../src/bridge/services';

export interface SentSms {
  phoneNo: string;
  message: string;
  subscriptionId?: string;
}

/** What a person or a test can change about the phone while the app runs. */
export const state = {
  sims: [{ displayName: 'SIM 1', icc_id: '8991000000000000001', slot: 0, subscriptionId: '1' }] as SimCard[],
  /** The customer lets the app read the SIMs. */
  simAccess: true,
  flightMode: false,
  connection: 'WIFI' as 'WIFI' | 'MOBILE' | 'No-Connection',
  biometrics: 'TOUCHID' as 'TOUCHID' | 'FACEID' | 'NOTSUPPORTED' | 'NOTCONFIGURED',
  /** Whether the finger or the face is recognised. */
  recognised: true,
  /** Numbers in the address book. */
  contacts: [
    { name: 'Asha Rao', phoneno: ['9845012345'] },
    { name: 'Vikram Iyer', phoneno: ['9880011122', '9880033344'] },
  ],
  splash: true,
  /** What the app has sent and opened, newest last. */
  sentSms: [] as SentSms[],
  receivedSms: [] as { sender: string; text: string }[],
  opened: [] as string[],
};
