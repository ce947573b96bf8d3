import type { SimCard } from '../bridge/services.ts';
import type { ChangeService, Service } from './service.ts';
import { readUpi, readUpiStatus, type UpiReply } from './upi.ts';
import type { LinkedAccount } from './upiAccounts.ts';

/*
 * A phone can use UPI once the bank has had an SMS from it, and the payment network's library has keys.
 */

/** What the bank allows and sets for the UPI screens. */
export interface UpiSettings {
  UPIAppToggling?: string;
  UPISetTimeout?: string;
  UpiFIRBlockout?: string;
  UpiFIRBlockoutMsg?: string;
  UPILocationallow?: string;
}

export interface RegistrationCheck extends UpiSettings {
  status: string;
  /**
   * "0" new on this phone, "1" ready, "2" the library's token has expired, "3" the SIM is gone, "4" the SMS is on its
   * way, "5" the mobile number has changed, "6" known on another phone only.
   */
  responseCode?: string;
  /** "0" accounts are linked, "1" none yet. */
  linkedAccStatus?: string;
  linkedAcc?: LinkedAccount[];
  cryptoInfo?: string;
  tokenXml?: string;
  tokenKey?: string;
  HMAC?: string;
  challengeToken?: string;
  clientId?: string;
  error?: string;
}

/** How far this phone has come. The caller tells the customer what the bank can't say. */
export const checkUpiPhone: Service<
  {
    deviceRegnCheck: {
      MobileNo: string;
      simDtls: unknown;
      osVersion: string;
      smsSentTime: string;
      accLinkFlag: string;
      upiVersion: string;
    };
  },
  {
    deviceRegnCheck?: RegistrationCheck;
    UPI_AADHAARFLOW_ALLOWED?: string;
    /** "N" if payments by mobile number are closed. */
    upip2cisblockout?: string;
  }
> = { name: 'UPIDeviceRegnCheck_Req', callId: 'UPIDeviceRegnCheck' };

/** Registers this phone. The answer has the SMS that binds it. */
export const registerUpiPhone: Service<
  { deviceRegn: { MobileNo: string; transId: string } },
  {
    deviceRegn: {
      status?: string;
      responseCode?: string;
      encyMsg?: string;
      clientId?: string;
      mobileMappingDtl?: { TransID?: string };
      randomvmn?: string;
      error?: string;
      UPI_AADHAARFLOW_ALLOWED?: string;
    };
  }
> = {
  name: 'UPIDeviceRegn_Req',
  callId: 'UPIDeviceRegn',
  says({ deviceRegn: answer }) {
    const said = readUpiStatus(answer);
    return said.verdict === 'success' && answer.responseCode !== '0' ? {} : said;
  },
};

export const forgetPhone: ChangeService<
  { DeRegistration: { CryptoInfo: string; MobileNo: string; devicePlugInfo: SimCard[]; osVersion: string } },
  { DeRegistration: { status?: string; error?: string } }
> = {
  name: 'UPIDeRegnCust_Req',
  callId: 'UPIDeRegnCust',
  changes: ['upiAccounts', 'upiPayees'],
  says: ({ DeRegistration: answer }) => readUpiStatus(answer),
};

/** Says which SIM sends the SMS. The answer may have another number for it. */
export const chooseSim: Service<
  { updateSimInfo: { SIMNO: string } },
  { updateSimInfo: { status?: string; randomvmn?: string; error?: string } }
> = {
  name: 'UPIUpdateSimInfoCust_Req',
  callId: 'UPIUpdateSimInfoCust',
  says: ({ updateSimInfo: answer }) => readUpiStatus(answer),
};

/** Whether the SMS has arrived, and how to go on with it: each code is an answer. */
export const findBindingSms: Service<
  { deviceId: string; transId: string | undefined; ClientId: string },
  UpiReply
> = {
  name: 'UPIUserStatus_Req',
  says: (reply) => readUpi(reply, Boolean),
};

/** What the bank's UPI server says about the SMS that binds this phone. */
export interface Verification {
  status?: string;
  error?: string;
  /** "0", "1" or "2": verified, and what the customer can do now. */
  responseCode?: string;
  lcDtl?: { ServerID?: string; LoginRefID?: string; MobileNo?: string };
  cryptoInfo?: string;
  linkedAcc?: LinkedAccount[];
  /** Whether an OTP is on its way that only this phone can read, and how long to wait for it, in milliseconds. */
  AutoOTPRead?: string;
  IsOTPGenerated?: string;
  OTPAutoReadOutTime?: string;
  OTPToggleDelayTime?: string;
  OTPFailureMessage?: string;
  UniqueTXNID?: string;
  ModuleAlias?: string;
}

/** Verifies the SMS. If it fails, the caller tells the customer why, as the reason decides the next step. */
export const validatePhone: Service<
  { deviceValidation: { IsAutoOTPRead?: string } },
  { deviceValidation?: Verification }
> = { name: 'UPIDeviceValidation_Req', callId: 'UPIDeviceValidation' };

/** The same for a mobile number that the bank knows from another phone. */
export const remapPhone: Service<{ ReMapping: { IsAutoOTPRead?: string } }, { ReMapping?: Verification }> = {
  name: 'UPIReMappingCustom_Req',
  callId: 'UPIReMappingCustom',
};

/** Books the verified SMS. The answer decides where the customer continues. */
export const bindPhone: Service<
  { ServerID: string | undefined; LoginRefID: string | undefined; MobileNo?: string; OTPValue?: string },
  { upiBiindingDtl?: { status?: string; message?: string } }
> = { name: 'UPIUpdateBindingDetails_Req', callId: 'UPIUpdateBindingDetails' };

/** Vouches for this phone to the payment network's library. The caller decides what follows if the bank doesn't. */
export const fetchLibraryToken: Service<
  { inputData: { type: '1'; challenge: string } },
  { status: string; token?: string }
> = {
  name: 'UPIReqListKeys',
  callId: 'challenge',
};

/** The keys with which the library opens its PIN pad. */
export const fetchLibraryKeys: Service<
  { inputData: { type: '0' }; UPIRegDetails: object },
  { status: string; tokenXml?: string }
> = {
  name: 'UPIReqListKeys',
  callId: 'getToken',
};
