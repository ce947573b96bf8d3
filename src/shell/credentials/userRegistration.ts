import { checkMpin, type setPins } from '../../bank/registration.ts';
import type { RequestOf } from '../../bank/service.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { isIOS } from '../device/device.ts';
import { writeBirth } from '../formats/births.ts';
import { callBank } from '../requests/callBank.ts';
import { explainRefusedPin } from './failures.ts';

/*
 * The bank's service for new customers and new PINs. Its operations differ in their fields, which it expects
 * in this order, and in the name of their step in the bank's workflow.
 */

interface Operation {
  functionId: string;
  step: string;
  fields: string[];
  /** Fields that differ from the usual ones. */
  own?: Record<string, () => string>;
}

/** Whether a branch or an ATM has registered the customer for mobile banking. They bring an access code. */
export const isFromBranch = (): boolean => ['ATM', 'BRN'].includes(Qzr.regn.custType);

const newLoginPin = () => Qzr.regn.password;

const operations = {
  newCustomer: {
    functionId: 'USERREGN',
    step: 'RXGN_VXY_UXR_NXW',
    fields: [
      'userName',
      'mobileNo',
      'userID',
      'password',
      'pin',
      'deviceId',
      'deviceName',
      'dateOfBirth',
      'functionId',
      'reginfnxds',
      'simDetails',
      'appVersion',
      'isRetailUser',
    ],
  },
  /** For customers with an access code from a branch. */
  branchCustomer: {
    functionId: 'ACCESSLMPINVALIDATION',
    step: 'RXGAB_VXY_UXR_AXC',
    fields: [
      'userID',
      'password',
      'pin',
      'functionId',
      'reginfnxds',
      'simDetails',
      'appVersion',
      'isRetailUser',
    ],
  },
  /** The same, for customers who keep their MPIN. */
  retailBranchCustomer: {
    functionId: 'ACCESSLMPINVALIDATION',
    step: 'RXGAB_VXY_UXR_AXC',
    fields: [
      'userID',
      'password',
      'pin',
      'isRetailUser',
      'functionId',
      'reginfnxds',
      'simDetails',
      'appVersion',
    ],
    own: { pin: () => '', isRetailUser: () => 'Y' },
  },
  /** For customers who come from the bank's earlier app with their MPIN. */
  migratedCustomer: {
    functionId: 'MIGUSERREGN',
    step: 'RXGN_VXY_MXG_NXW',
    fields: [
      'userName',
      'mobileNo',
      'userID',
      'password',
      'deviceId',
      'deviceName',
      'dateOfBirth',
      'functionId',
      'channel',
      'reginfnxds',
      'appVersion',
      'isRetailUser',
      'simDetails',
    ],
  },
  forgottenMpin: {
    functionId: 'RESETTPIN',
    step: 'RXT_VXY_RXT_TXP',
    fields: ['functionId', 'userID', 'pin', 'infnxds', 'appVersion', 'isRetailUser'],
  },
  forgottenLoginPin: {
    functionId: 'FORGOTPASS',
    step: 'RXT_VXY_SXT_PXD',
    fields: ['functionId', 'userID', 'pin', 'infnxds', 'appVersion', 'isRetailUser'],
    own: { pin: newLoginPin },
  },
} satisfies Record<string, Operation>;

const usual: Record<string, (operation: Operation) => unknown> = {
  functionId: ({ functionId }) => functionId,
  reginfnxds: ({ step }) => step,
  infnxds: ({ step }) => step,
  userID: () => Qzr.regn.custId,
  userName: () => Qzr.regn.custName,
  mobileNo: () => Qzr.regn.mobileNo,
  dateOfBirth: () => writeBirth(Qzr.regn.dob, 'yyyy-MM-dd HH:mm:ss'),
  password: newLoginPin,
  pin: () => Qzr.regn.pin,
  deviceId: () => retrieve('PLUGIN.DEVICEID'),
  deviceName: () => 'test',
  channel: () => 'MIG',
  // Only Android tells the SIMs apart.
  simDetails: () => (isIOS() ? undefined : Qzr.regn.selectedSimInfo),
  appVersion: () => fernlight.plugin.getAppversion(),
  isRetailUser: () => 'N',
};

export type NewPins = keyof typeof operations;

/** The request with the PINs that the customer has set. */
export function newPinsRequest(name: NewPins): RequestOf<typeof setPins> {
  const operation: Operation = operations[name];
  const fields = operation.fields.map((field) => [
    field,
    (operation.own?.[field] ?? usual[field])(operation),
  ]);
  return { userRegnReq: Object.fromEntries(fields) };
}

/**
 * Has the bank check the MPIN for something that isn't an order. If it is wrong, customers learn why, and `refresh` lets
 * them type it again.
 */
export function checkOwnMpin(pin: string, refresh: () => void): Promise<boolean> {
  const userRegnReq = {
    userID: Qzr.custDetails.custId,
    pin,
    functionId: 'VALIDATETPIN',
    isRetailUser: 'N',
  } as const;
  // Not awaited: a waiting function keeps its variables.
  return callBank(checkMpin, { userRegnReq }).then((reply) => {
    const refusal = reply?.userRegnRes?.loginResponse;
    if (refusal?.status !== 'false') return Boolean(reply);
    void explainRefusedPin('mpin', refusal, refresh);
    return false;
  });
}

/** PINs are only kept from the screen that takes them until the bank answers. */
export function forgetNewPins(): void {
  Qzr.regn.password = '';
  Qzr.regn.pin = '';
}
