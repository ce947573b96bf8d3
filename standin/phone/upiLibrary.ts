import type { Request } from './answer.ts';
import { showNotification } from './notification.ts';
import { deviceType } from './settings.ts';
import { state } from './state.ts';

/** The payment network's library: what it returns is sealed for the bank, so the app can't read it. */
const seal = (value: string) => btoa(value);

/** The customer types the PIN into the network's own pad. Without a PIN, they have left the pad. */
const typed =
  (...fields: string[]) =>
  (): Record<string, string> | Promise<Record<string, string>> => {
    const { upiPin, losesPinPad } = state;
    if (!upiPin) return {};
    const sealed = Object.fromEntries(fields.map((field) => [field, seal(upiPin)]));
    if (!losesPinPad) return sealed;
    return new Promise((resolve) => {
      state.typeUpiPin = () => resolve(sealed);
    });
  };

function challenge({ deviceId }: Request): Record<string, string> {
  const text = `2.3-v1.8|${seal(deviceId)}`;
  return deviceType === 'IOS' ? { Challenge: text } : { challenge: text };
}

const token = ({ token }: Request) => ({ hmac: seal(token) });

function withTransaction(give: ReturnType<typeof typed>) {
  return async ({ txnId, PAYERADDR }: Request) => ({ txnId, payerAddr: PAYERADDR, ...(await give()) });
}

/** The network's pad says what the PIN is for. */
function showPayment({ PAYEENAME, PAYEEADDR, TXNAMOUNT }: Request): void {
  const payment = `₹ ${TXNAMOUNT} to ${PAYEENAME || PAYEEADDR}`;
  showNotification('Enter UPI PIN', `${payment}. This demo phone types the PIN for you.`);
}

const typedPin = withTransaction(typed('Cred_DataMPIN'));

export const upiActions: Record<string, (request: Request) => unknown> = {
  getChallenge: challenge,
  getToken: token,
  registration: token,
  GetBalCredential: typedPin,
  getBalCredential: typedPin,
  SetMPINCredential: withTransaction(typed('Cred_DataSMS', 'Cred_DataMPIN', 'Cred_DataATMPIN')),
  ChangeMPINCredential: withTransaction(typed('Cred_DataMPIN', 'Cred_DataNMPIN')),
  SendMoneyCredential(request: Request) {
    showPayment(request);
    return typedPin(request);
  },
};
