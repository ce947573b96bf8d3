import { allOf, codes, meant, type Reason, statuses } from './answers.ts';
import type { ChangeService, Notice, OrderService, Service } from './service.ts';

export interface OtpMode {
  otpMode: string;
}

/**
 * Changes the customer's profile picture; an empty text removes it. `failed` is what the customer reads if that fails.
 */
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

/** The settings of the phone's first user for login by voice. */
export interface VoiceStatus extends Reason {
  status?: string;
  statusCode?: string;
  /** "R" when the bank knows the voice, "A" when the user may log in with it. */
  EnrollStatus?: string;
  VoiceActiveStatus?: string;
  /** "Y" if the bank offers it, with a text to read aloud. */
  isVoiceEnable?: string;
  isVoiceEnableMsg?: string;
  VoiceData?: string;
  /** "N" if an iPhone has to learn the voice again. */
  isMIGEnable?: string;
  /** "N" if the customer may not register further phones. */
  SECONDARYDEVICEALLOW?: string;
}

/** Even a refusal has the user's settings, so the caller reads the reply itself. */
export const checkVoice: Service<{ VoiceAuthType: 'F' }, VoiceStatus> = { name: 'VoiceService' };

/** Registers a voice ("R"), or switches login by voice on ("A") or off ("D"). */
export type VoiceChange =
  { VoiceAuthType: 'R'; VoiceBiometricFilename: string } | { VoiceAuthType: 'A' | 'D' };

export const changeVoice = (
  wanted: VoiceChange['VoiceAuthType'],
): ChangeService<VoiceChange, VoiceStatus & { voiceRes?: { status?: string; EnrollResponse?: string } }> => ({
  name: 'VoiceService',
  callId: wanted === 'R' ? undefined : wanted,
  changes: ['voice'],
  says({ status, statusCode, VoiceActiveStatus, voiceRes = {}, errorCode, errorMessage }) {
    const isEnrolled = [voiceRes.status, voiceRes.EnrollResponse].every(
      (word) => meant(word, statuses) === 'success',
    );
    const isDone = VoiceActiveStatus === (wanted === 'D' ? 'D' : 'A') && (wanted !== 'R' || isEnrolled);
    const verdict = allOf(
      meant(status, statuses),
      meant(statusCode, codes),
      VoiceActiveStatus ? (isDone ? 'success' : 'failure') : undefined,
    );
    if (verdict === 'success') return { verdict };
    return { verdict, reason: voiceRes.EnrollResponse || errorMessage, errorCode };
  },
});

/** Whether the first user's fingerprint or face is saved on the phone, and whether they log in with it. */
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
