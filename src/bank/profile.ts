import { meant, type Reason, statuses } from './answers.ts';
import type { Notice, OrderService, Service } from './service.ts';

/** How OTPs reach the customer. */
export interface OtpMode {
  otpMode: string;
}

/** The picture that the customer shows of himself; an empty text takes it away. `failed` is what he reads otherwise. */
export const sendPicture = (
  failed: string,
): Service<{ profile: { image: string } }, { profile: { status: string } }> => {
  const notice: Notice = ['PLQ-ERROR-001', failed];
  return {
    name: 'UpdateUserProfilePic',
    callId: 'UpdateProfile',
    says: ({ profile }) => ({ verdict: meant(profile.status, statuses), notice }),
    failure: { any: notice, network: notice, otherStatus: notice },
  };
};

/** How the phone's first user stands with logging in by voice. */
export interface VoiceStatus extends Reason {
  status?: string;
  statusCode?: string;
  /** "R" when the bank knows the voice, "A" when the user may log in with it. */
  EnrollStatus?: string;
  VoiceActiveStatus?: string;
  /** "Y" where the bank offers it, with a text to read aloud. */
  isVoiceEnable?: string;
  isVoiceEnableMsg?: string;
  VoiceData?: string;
  /** "N" where an iPhone must learn the voice anew. */
  isMIGEnable?: string;
  /** "N" where a customer may not let further phones in. */
  SECONDARYDEVICEALLOW?: string;
}

/** Even a refusal tells how the customer stands, so whoever asks reads what it says himself. */
export const checkVoice: Service<{ VoiceAuthType: 'F' }, VoiceStatus> = { name: 'VoiceService' };

/** Gets to know a voice, or lets it open the app or not. */
export const changeVoice: Service<
  { VoiceAuthType: 'R' | 'A' | 'D'; VoiceBiometricFilename?: string },
  VoiceStatus & { voiceRes?: { status?: string; EnrollResponse?: string } }
> = { name: 'VoiceService' };

/** Whether the phone has a finger or a face of its first user, and whether he logs in with it. */
export interface LoginFacts {
  deviceId: string;
  OsType: string;
  enabled: 'Y' | 'N';
  registered: 'R' | 'N';
  isMIGRegistered?: 'Y';
}

export const reportFinger: Service<{ fingerPrint: LoginFacts }> = { name: 'UpdateFingerPrint' };
export const reportFace: Service<{ faceID: LoginFacts }> = { name: 'UpdateFaceID' };

export const changeOtpMode: OrderService<OtpMode, { twoFactorAuthRes: { status: string; error?: string } }> =
  {
    name: 'OTPModeUpdate',
    changes: [],
    proof: 'mpin',
    says: ({ twoFactorAuthRes: answer }) => ({
      verdict: meant(answer.status, statuses),
      reason: answer.error,
    }),
  };
