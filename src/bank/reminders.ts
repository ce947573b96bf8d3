import { meant, type Reason, statuses } from './answers.ts';
import type { Service } from './service.ts';

/*
 * Reminders of what the bank wants settled. The bank decides each time whether the customer sees one; "N" tells it that
 * the customer has put it off.
 */

interface ReminderAnswer {
  status: string;
  message?: string;
}

const says = ({ status }: ReminderAnswer) => ({ verdict: meant(status, statuses) });

/** The bank describes the question itself. */
export interface VideoQuestion {
  okButton: string;
  cancelButton: string;
  successLaunch?: ScreenId;
  failureLaunch?: string;
  launchNavigationScreen?: string;
}

export const remindOfVideoCall: Service<
  { VKyc: { VKycOption: 'Y' | 'N'; VKycDueDate: string; appVersion: string } },
  {
    responseJson: ReminderAnswer & { VKycView?: string; vKycStatus?: string };
    responseJsonUI?: VideoQuestion[];
  }
> = { name: 'VKycCheck', says: ({ responseJson }) => says(responseJson) };

interface ReKycReminder extends ReminderAnswer {
  reKycView?: string;
  reKycStatus?: string;
  /** What the customer reads; by default, the text that came with the login. */
  reKycInfoMessage?: string;
  /** "N" when the dashboard has no banner. */
  reKycHeaderView?: string;
  /** What a customer without a linked Aadhaar number can do. */
  digital_rekyc_msg?: string;
}

export const remindOfReKyc: Service<
  {
    ReKyc: {
      reKycOption: 'Y' | 'N';
      reKycEnfDateLmtExcdFlag: string;
      rekycPopupRes: 'LATER' | 'NOW' | '' | undefined;
      reKycDueDate: string;
      appVersion: string;
    };
  },
  ReKycReminder
> = { name: 'ReKycAlert', says };

export const remindOfEmail: Service<
  { EmailReq: { emailOption: 'Y' | 'N'; verifyStatus: string; appVersion: string } },
  ReminderAnswer & { emailView?: string; EmailStatus?: string }
> = { name: 'EmailCheck', says };

/** The bank's answer when it has sent or checked an OTP for an e-mail address. */
export interface EmailOtpReply extends Pick<Reason, 'ErrorMessage'> {
  Response?: Pick<Reason, 'ErrorCode' | 'ErrorMessage'> & {
    /** "00" when all is well. */
    rc?: string;
    Status?: string;
    Response?: string | { Message?: string };
  };
  UniqueTXNID?: string;
  DispMessage?: string;
  status?: string;
  errormessage?: string;
}

/** Sends an OTP, or checks one. A wrong one is an answer too. */
export const proveEmail: Service<
  {
    Request: { emailId: string; OTP_Service: string } & (
      | { type: 'OTPGEN' }
      | { type: 'OTPVALIDATE'; GenerateOTP: string }
    );
    newapp: 'Y';
    TXN_Module_Alias: string;
    UniqueTXNID?: string;
    appVersion: string;
  },
  EmailOtpReply
> = { name: 'EmailCheck' };
