import type { Biometric } from '../../../shell/users/loginRecords.ts';

interface Words {
  /** Heads both questions below. The phone can't tell its users apart by their fingers or faces. */
  title: string;
  /** Asked before the customer may use it for the first time. */
  offer: string;
  /** Asked when the bank wants the phone to learn it again. */
  renewal: string;
  /** Shown until the login by PIN with which the phone learns it. */
  waiting: string;
  /** No finger or face is set up on the phone any more. */
  missing: string;
  notEnabled: string;
  /** The phone has learned it, but the app could not save that. */
  notKept: string;
  /** The phone could not learn it, for a reason the customer can't see. */
  notLearned: string;
  /** Shown after this many failed tries. If undefined, the phone asks again. */
  notRecognised: (fails: number) => string | undefined;
}

const reinstall = 'Kindly clear the application cache or reinstall the application for the same.';
const faceSettings =
  'Kindly reinstall the application or enable the faced id option in the FaceID & Passcode -> other Apps settings.';

export const words: Record<Biometric, Words> = {
  fingerprint: {
    title: 'Let any fingerprint saved on this phone open your accounts?',
    offer:
      'If you wish to enable your Finger print for login kindly click Yes and enter your Login PIN to Authenticate.',
    renewal:
      "For security purpose request you Re-validate with your finger print once.Kindly select 'Yes' and enter your login PIN to authenticate",
    waiting: 'Kindly enter your Login PIN to Authenticate your Fingerprint',
    missing: 'No Fingerprint ID found. Kindly use Login PIN to login',
    notEnabled: `Failed to enable Finger print. ${reinstall}`,
    notKept: `Failed to login with Finger print. ${reinstall}`,
    notLearned: 'Fingerprint not recognized, kindly try again after log out.',
    notRecognised: (fails) => (fails < 3 ? undefined : `Failed to login with Finger print. ${reinstall}`),
  },
  face: {
    title: 'Let any face saved on this phone open your accounts?',
    offer:
      "If you wish to enable your Face ID for login. Kindly select 'Yes' and enter your login PIN to authenticate",
    renewal:
      "For security purpose request you Re-validate with your face id once. Kindly select 'Yes' and enter your login PIN to authenticate",
    waiting: 'Kindly enter your Login PIN to Authenticate your Face ID',
    missing: 'No FACE ID found. Kindly use Login PIN to login',
    notEnabled: `Failed to enable Face ID. ${reinstall}`,
    notKept: 'Failed to detect the Face ID for registration. Kindly reinstall the application for the same.',
    notLearned: 'Failed to login with Face ID. Kindly reinstall the application for the same.',
    notRecognised: (fails) =>
      fails === 1
        ? `Failed to login with Face ID. ${faceSettings}`
        : `You have disabled the FaceID permission for QZR Mavro.${faceSettings}`,
  },
};
