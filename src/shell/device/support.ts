import { bank } from '../../appconfig/bank.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { ignoreDoubleTap } from '../../runtime/page/arriving.ts';

/** Web views can't open telephone numbers, so the phone dials this one. */
export function callBankCare(): void {
  ignoreDoubleTap();
  fernlight.plugin.call(bank.customerCareNumber.replaceAll(' ', ''));
}

/** Opens the phone's mail app with a message to the bank. Customers see there whether it was sent. */
export function writeToBank(address: string): void {
  ignoreDoubleTap();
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
