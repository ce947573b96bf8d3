import { askPhone } from '../../../bridge/askPhone.ts';
import { isFromEndedSession, sessionMark } from '../../../runtime/server/mark.ts';
import { endBusy, startBusy } from '../../../shell/busy.ts';
import type { LoginProof } from '../../../shell/credentials/requestLogin.ts';
import { tell } from '../../../shell/question.ts';
import {
  type Biometric,
  biometricKind,
  countLoginFail,
  loginState,
  setLoginState,
} from '../../../shell/users/loginRecords.ts';
import { reportLoginState } from '../../../shell/users/loginReport.ts';
import { renewBiometrics } from './biometricLogin.ts';
import { words } from './biometricWords.ts';

type Outcome = { isLearned: true } | { isCancelled: true } | { reason: string; isNotRecognised?: true };

/**
 * If the first user has agreed to log in without a PIN, the phone keeps the PIN of this login for their finger or face.
 * Returns false if the phone doesn't recognise the customer: then the partner's pages aren't told of the login.
 */
export async function learnBiometrics(proof: LoginProof): Promise<boolean> {
  const kind = biometricKind();
  if (loginState(kind) !== 'Y') return true;
  await renewBiometrics();
  if (biometricStatus === 'NOTCONFIGURED') {
    await say('No Fingerprint ID found. Please add FingerPrint in your device.');
    return true;
  }
  // The phone finds the PIN by the user ID, which the bank may have left out.
  const isKnown = typeof proof === 'object' && 'pin' in proof && Qzr.custDetails.userId !== '';
  if (!isKnown || biometricStatus === 'NOTSUPPORTED' || kind !== biometricKind()) return true;

  const session = sessionMark();
  const outcome = await learn(kind, proof.pin);
  if ('isLearned' in outcome) {
    const isKept = await setLoginState(kind, 'R');
    // Somebody else may have logged in by now.
    if (isFromEndedSession(session)) return false;
    if (isKept) await reportLoginState(kind, 'R', { more: true });
    else await say(words[kind].notKept);
  } else if ('isCancelled' in outcome) {
    await setLoginState(kind, 'N');
  } else {
    await say(outcome.reason);
    return !outcome.isNotRecognised;
  }
  return true;
}

/** The phone asks for the finger or the face, and keeps the PIN where only it can read it. */
async function learn(kind: Biometric, password: string): Promise<Outcome> {
  const request = {
    userId: Qzr.custDetails.userId,
    password,
    ...(kind === 'face' && { isBiometric: 'N' }),
  };
  const { ok, reply } = await askPhone('storeCredentialSecurely', request);
  if (ok) return { isLearned: true };
  const { errorMessage = '' } = reply;
  if (/cancell?ed/i.test(errorMessage)) return { isCancelled: true };
  if (!/authentication failed/i.test(errorMessage)) return { reason: words[kind].notLearned };
  const reason = words[kind].notRecognised(countLoginFail(kind));
  return reason ? { reason, isNotRecognised: true } : learn(kind, password);
}

/** Hides the busy indicator of the login while the customer reads. */
async function say(text: string): Promise<void> {
  endBusy();
  await tell('PLQ-INFORMATION', text);
  startBusy();
}
