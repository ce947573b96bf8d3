/*
 * Answers the app's requests to activate another phone and to list or remove the registered ones.
 * The codes and the list come from the devices module one folder up, and the handlers here turn
 * them into the fields of a reply. Removal takes the id that the list gave out as Device_Id, so a
 * phone that is gone by then leads to the failure reply.
 */
import {
  listDevices,
  newActivationCode,
  removeDevice as removeRegistered,
} from '../../../src/bank/devices.ts';
import { codeLifetime, devicesOf, newCode, removeDevice } from '../devices.ts';
import { answers, type Searchable, type Services } from '../service.ts';

export const searchable: Searchable[] = [
  {
    name: 'Registered devices',
    action: 'manageDevices',
    words: 'new phone, lost phone, stolen phone, activate, activation code, new mobile, remove, deregister',
  },
];

/**
 * The request's type picks both the reply field and the second argument of newCode:
 * QRCodeGeneration gets QRCode with 16, another type AlphaNumericCode with 3.
 */
export const services: Services = {
  RegnAlphaNumericPinAndBarCodeGen: answers(
    newActivationCode,
    ({ AlphaNumericOrQRGenReq: { type } }, phone) => ({
      AlphaNumericOrQRGenRes: {
        status: 'success',
        statusCode: '0',
        ...(type === 'QRCodeGeneration'
          ? { QRCode: newCode(phone, 16) }
          : { AlphaNumericCode: newCode(phone, 3) }),
        ActiveTime: String(codeLifetime),
        timeErrorMessage: 'The code has expired. Please ask for another one.',
      },
    }),
  ),
  'DeregisteredDevice init': answers(listDevices, (_request, phone) => ({
    status: 'success',
    data: devicesOf(phone).map(({ phone: { id }, since }) => ({
      Make: 'Phone',
      Model: id,
      Device_Id: id,
      CreatedOn: since.toLocaleString('en-GB', { dateStyle: 'medium', timeStyle: 'short' }),
    })),
    userDeviceId: phone.id,
  })),
  'DeregisteredDevice deregister': answers(removeRegistered, ({ DeregisteredDevice: { deviceId } }, phone) =>
    removeDevice(phone, deviceId)
      ? { status: 'success', message: 'Updated', SuccessMessage: 'The phone has been removed.' }
      : { status: 'failure', FailureMessage: 'This phone is not registered any more.' },
  ),
};
