/*
 * Keeps the customer's choices of how OTPs arrive and whether the voice login is on, and confirms
 * a new picture without storing it. The voice login has a small state per phone: one service reads
 * it, and the other changes the same object, so the next check shows the change.
 */
import { changeOtpMode, changeVoice, checkVoice, sendPicture } from '../../../src/bank/profile.ts';
import { confirmed } from '../authorised.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/** The state of the voice login of the phone's first user. */
const voiceOf = perPhone(() => ({ EnrollStatus: 'NA', VoiceActiveStatus: 'NA' }));

const passage =
  'The morning train leaves the coast before the first boats return. I keep my savings where I can see them, and nobody but me opens the door.';

/**
 * Both voice services start their answers from this and add the phone's state, so the passage to
 * read aloud comes with each of them.
 */
const known = { status: 'success', statusCode: '0', isVoiceEnable: 'Y', VoiceData: passage };

export const searchable: Searchable[] = [
  {
    name: 'Change the MPIN',
    action: 'ChangePIN',
    words: 'change pin, new pin, forgot pin, reset pin, unlock, payment pin, transaction pin, secret',
  },
  {
    name: 'Change the login PIN',
    action: 'ChangePassword',
    words: 'change pin, new pin, forgot pin, reset pin, unlock, password, secret',
  },
  {
    name: 'Your profile',
    action: 'My Profile',
    words: 'customer id, picture, nickname, my profile, fingerprint, face id',
  },
  { name: 'How OTPs reach you', action: 'OTPMODE', words: 'otp mode, sms or e-mail' },
];

export const services: Services = {
  OTPModeUpdate: confirmed(changeOtpMode, ({ otpMode }, phone) => {
    phone.customer.otpMode = otpMode;
    return { status: 'success' };
  }),
  UpdateUserProfilePic: answers(sendPicture(''), () => ({ profile: { status: 'success' } })),
  'VoiceService F': answers(checkVoice, (_request, phone) => ({ ...known, ...voiceOf(phone) })),
  VoiceService: answers(changeVoice('R'), ({ VoiceAuthType }, phone) => {
    const voice = voiceOf(phone);
    // R enrols the voice and switches the login on in one step. Any other value only becomes the
    // new `VoiceActiveStatus`, and the enrolment stays as it was.
    if (VoiceAuthType !== 'R') voice.VoiceActiveStatus = VoiceAuthType;
    else Object.assign(voice, { EnrollStatus: 'R', VoiceActiveStatus: 'A' });
    // Only an enrolment gets a `voiceRes`; otherwise `false` is spread, which adds no member.
    const isNew = VoiceAuthType === 'R';
    return {
      ...known,
      ...voice,
      ...(isNew && { voiceRes: { status: 'success', EnrollResponse: 'Success' } }),
    };
  }),
};
