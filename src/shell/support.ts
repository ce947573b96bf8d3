import { bank } from '../appconfig/bank.ts';
import { fernlight, publish } from '../runtime/namespace.ts';

/** Web views open no telephone numbers: the phone dials this one. */
export function callBankCare(): void {
  fernlight.plugin.call(bank.customerCareNumber.replaceAll(' ', ''));
}

/** Opens the phone's mail app with a letter to somebody at the bank. */
export function writeToBank(address: string): void {
  fernlight.plugin.mail({
    body: ' ',
    ccIdList: '',
    id: 'Customer Support',
    recipientMailId: address,
    internal: 'N',
    senderMailId: '',
    subject: 'QZR Customer Care Support',
    successCallback: 'fernlight.app.mailSuccessCallback',
    failureCallback: 'fernlight.app.mailFailureCallback',
    interfaceID: 'fernlightMailRequest',
  });
}

/** From there on the customer is in another app, and sees himself what comes of his letter. */
const app = { mailSuccessCallback: (): void => {}, mailFailureCallback: (): void => {} };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../runtime/namespace.ts' {
  interface App extends Published {}
}
