import { bank } from '../appconfig/bank.ts';
import { fernlight, publish } from '../runtime/namespace.ts';

/** Web views can't open telephone numbers, so the phone dials this one. */
export function callBankCare(): void {
  fernlight.plugin.call(bank.customerCareNumber.replaceAll(' ', ''));
}

/** Opens the phone's mail app with a message to the bank. */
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

/** From then on, customers are in another app, and see there whether their message was sent. */
publish(fernlight.app, { mailSuccessCallback: (): void => {}, mailFailureCallback: (): void => {} });
