import { askMpin, takeMpin } from '../../kit/mpinSheet/mpinSheet.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { callBank, type Notice } from '../../shell/callBank.ts';
import type { CredentialFailure } from '../../shell/credentials/failureTable.ts';
import { tell } from '../../shell/question.ts';

/** The payer's accounts and who he is, as the bank also answers them to MPIN and OTP. */
interface Answer {
  status?: 'success' | 'failure';
  loginResponse?: CredentialFailure & { status?: string };
  error?: string;
}

const unclear: Notice = ['PLQ-ERROR', 'Unable to process your request. Kindly try again later.'];

/**
 * Lets a payer prove with his MPIN alone who he is. Never answers one who gives up; where the bank's answer says nothing,
 * `restart` begins the payment anew.
 */
export function unlockWithMpin(restart: () => void): Promise<{ answer: object; mpin: string }> {
  return new Promise((resolve) => {
    askMpin(async () => {
      const mpin = takeMpin();
      const answer = await askAccounts(mpin, restart);
      if (answer?.status === 'success') resolve({ answer, mpin });
      else if (answer) await explain(answer, restart);
    });
  });
}

async function askAccounts(pin: string, restart: () => void): Promise<Answer | undefined> {
  const preloginreq = { userId: Qzr.prelogin.custId, pin, functionId: 'VALIDATETPINACCDETS' };
  const failure = { any: unclear, network: unclear, otherStatus: unclear };
  const options = { callId: 'PreLoginServices', failure, afterFailure: restart };
  const reply = await callBank('PreLoginServices_Req', { preloginreq }, options);
  return reply && (reply.preloginResponse || {});
}

/** A refusal leads back to the MPIN, unless another one doesn't help. */
async function explain({ status, loginResponse, error }: Answer, restart: () => void): Promise<void> {
  const { common, refreshOtpDiv } = fernlight.app;
  if (status === 'failure' && loginResponse?.status === 'false') {
    common.mpinFailureHandle(loginResponse, 'refreshOtpDiv');
  } else if (status === 'failure' && error) {
    await tell('PLQ-ERROR', error);
    refreshOtpDiv();
  } else {
    await tell(...unclear);
    restart();
  }
}
