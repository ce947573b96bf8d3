import { allOf, codes, meant, statuses, technical } from './answers.ts';
import { reasonToStop, type Stopped } from './registration.ts';
import type { ChangeService, Service } from './service.ts';

/** A code with which another phone is activated. */
export interface ActivationCode extends Stopped {
  statusCode?: string;
  QRCode?: string;
  AlphaNumericCode?: string;
  /** Seconds. */
  ActiveTime?: string;
  timeErrorMessage?: string;
}

export const newActivationCode: Service<
  { AlphaNumericOrQRGenReq: { type: string } },
  Stopped & { AlphaNumericOrQRGenRes?: ActivationCode }
> = {
  name: 'RegnAlphaNumericPinAndBarCodeGen',
  says({ AlphaNumericOrQRGenRes: answer, errormessage }) {
    const hasCode = answer?.QRCode || answer?.AlphaNumericCode;
    const reason = answer ? answer.errorcode && reasonToStop(answer) : errormessage;
    return {
      verdict: hasCode ? allOf(meant(answer.status, statuses), meant(answer.statusCode, codes)) : 'failure',
      notice: reason ? ['PLQ-ERROR-001', reason] : technical,
    };
  },
};

export interface Device {
  Make?: string;
  Model?: string;
  Device_Id?: string;
  CreatedOn?: string;
}

interface DeviceRequest<Action extends string> {
  DeregisteredDevice: { actionType: Action; make: string; modal: string; deviceId: string };
}

export const listDevices: Service<
  DeviceRequest<'init'>,
  { status: string; errorMessage?: string; data?: Device[]; userDeviceId?: string }
> = {
  name: 'DeregisteredDevice',
  says: ({ status, data, errorMessage }) => ({
    verdict: data ? meant(status, statuses) : 'failure',
    reason: errorMessage,
  }),
  failure: { otherStatus: technical },
};

export const removeDevice: ChangeService<
  DeviceRequest<'deregister'>,
  {
    status: string;
    /** "Updated" when the phone has been removed. */
    message?: string;
    SuccessMessage?: string;
    errorMessage?: string;
    FailureMessage?: string;
  }
> = {
  name: 'DeregisteredDevice',
  changes: [],
  says: ({ status, message, errorMessage, FailureMessage }) => ({
    verdict: message === 'Updated' ? meant(status, statuses) : 'failure',
    reason: errorMessage || FailureMessage,
  }),
  failure: { otherStatus: technical },
};
