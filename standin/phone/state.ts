import type { SimCard } from '../../src/bridge/services.ts';
import { address } from './settings.ts';

export type Biometrics = 'TOUCHID' | 'FACEID' | 'NOTSUPPORTED' | 'NOTCONFIGURED';
export type Connection = 'WIFI' | 'MOBILE' | 'No-Connection';

interface SentSms {
  phoneNo: string;
  message: string;
  subscriptionId?: string | number;
}

/** An entry of the address book. */
interface Contact {
  contactID: string;
  displayName: string;
  firstName: string;
  middleName: string;
  lastName: string;
  phoneMobile: string;
  phoneWork: string;
  phoneHome: string;
}

const contact = (displayName: string, phoneMobile: string, phoneWork = ''): Contact => {
  const [firstName, lastName = ''] = displayName.split(' ');
  return {
    contactID: phoneMobile,
    displayName,
    firstName,
    middleName: '',
    lastName,
    phoneMobile,
    phoneWork,
    phoneHome: '',
  };
};

const simCard = (slot: number): SimCard => ({
  displayName: `SIM ${slot + 1}`,
  icc_id: `899100000000000000${slot + 1}`,
  imei: `35000000000000${slot + 1}`,
  slot,
  subscriptionId: slot,
});

/** What a person or a test can change about the phone while the app runs. */
export const state = {
  sims: Array.from({ length: Number(address.get('sims') ?? 1) }, (_, slot) => simCard(slot)),
  /** The customer lets the app read the SIMs. */
  simAccess: true,
  /** The customer lets the app look for codes with the camera. */
  cameraAccess: true,
  /** The camera looks for a code. */
  isScanning: false,
  /** The customer's voice: the microphone is on, or a recording of it lies on the phone. */
  voice: '' as '' | 'recording' | 'saved',
  flightMode: false,
  connection: (address.get('connection') ?? 'MOBILE') as Connection,
  biometrics: (address.get('biometrics') ?? 'TOUCHID') as Biometrics,
  /** Whether the finger or the face is recognised. */
  recognised: true,
  /** The customer closes the phone's question for a finger or a face. */
  leavesPrompt: false,
  /** What the customer types into the payment network's PIN pad; undefined if they leave it. */
  upiPin: '123456' as string | undefined,
  /** Some phones close that pad without telling the app. */
  losesPinPad: false,
  /** Types the PIN into a pad that has stayed open. */
  typeUpiPin: undefined as (() => void) | undefined,
  /** Where the phone is, if the browser doesn't say. Undefined if the phone can't tell either. */
  position: { latitude: 12.9716, longitude: 77.5946 } as { latitude: number; longitude: number } | undefined,
  /** The phone looks for its place until it is told to stop. */
  isLocating: false,
  /** The customer picks the first one. */
  contacts: [
    contact('Asha Rao', '9845012345'),
    contact('Vikram Iyer', '9880011122', '9880033344'),
    contact('Meera Nair', '+91 98450 54321'),
  ],
  /** Package names or bundle ids of other apps on the phone. */
  installedApps: [] as string[],
  splash: true,
  /** An iPhone takes no pictures of the screen while the app forbids it. */
  isShielded: false,
  /** What has come to and gone from the phone, newest last. */
  receivedSms: [] as { sender: string; text: string }[],
  sentSms: [] as SentSms[],
  /** Sounds that the app has played. */
  played: [] as string[],
  /** Web pages, calls and chats that the app has opened outside itself. */
  opened: [] as string[],
  shared: [] as string[],
  /** Files that the phone has sent to the bank's server, by their names there, as Base64 text. */
  uploaded: {} as Record<string, string>,
  /** What its codes say. */
  codes: [] as string[],
};
