import type { OtpMode } from '../../../src/screens/profile/OTPMODE.ts';
import { checkPin } from '../checkPin.ts';
import { perPhone } from '../phone.ts';
import type { Searchable, Services } from '../service.ts';

/** How the phone's first user stands with logging in by voice. */
const voiceOf = perPhone(() => ({ EnrollStatus: 'NA', VoiceActiveStatus: 'NA' }));

const passage =
  'The morning train leaves the coast before the first boats return. I keep my savings where I can see them, and nobody but me opens the door.';

export const searchable: Searchable[] = [
  {
    name: 'Change the MPIN',
    action: 'ChangePIN',
    words: 'change pin, new pin, forgot pin, payment pin, transaction pin, secret',
  },
  {
    name: 'Change the login PIN',
    action: 'ChangePassword',
    words: 'change pin, new pin, forgot pin, password, secret',
  },
  { name: 'Your profile', action: 'My Profile', words: 'customer id, picture, nickname, my profile' },
  { name: 'How OTPs reach you', action: 'OTPMODE', words: 'otp mode, sms or e-mail' },
];

export const services: Services = {
  OTPModeUpdate: ({ twoFactorAuthReq: { PinNo, Request } }, phone) => {
    const loginResponse = checkPin(phone.mpin, PinNo);
    if (loginResponse.status !== 'true') {
      return { twoFactorAuthRes: { status: 'failure', error: 'pin failed', loginResponse } };
    }
    const { otpMode }: OtpMode = Request;
    phone.customer.otpMode = otpMode;
    return { twoFactorAuthRes: { status: 'success' } };
  },
  UpdateUserProfilePic: () => ({ profile: { status: 'success' } }),
  VoiceService: ({ VoiceAuthType }, phone) => {
    const voice = voiceOf(phone);
    if (VoiceAuthType === 'R') Object.assign(voice, { EnrollStatus: 'R', VoiceActiveStatus: 'A' });
    else if (VoiceAuthType !== 'F') voice.VoiceActiveStatus = VoiceAuthType;
    return {
      status: 'success',
      statusCode: '0',
      ...voice,
      isVoiceEnable: 'Y',
      VoiceData: passage,
      ...(VoiceAuthType === 'R' && { voiceRes: { status: 'success', EnrollResponse: 'Success' } }),
    };
  },
};
