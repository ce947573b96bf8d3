import { type Unlocked, unclear, unlockWithMpin } from '../../bank/beforeLogin.ts';
import type { ReplyOf } from '../../bank/service.ts';
import { askMpin, takeMpin } from '../../kit/mpinSheet/mpinSheet.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';

type Answer = NonNullable<ReplyOf<typeof unlockWithMpin>['preloginResponse']>;

/**
 * Lets payers prove who they are with the MPIN alone. Never resolves if they give up. If the bank's answer has no
 * verdict, `restart` begins the payment again.
 */
export function askMpinToUnlock(restart: () => void): Promise<{ answer: Unlocked; mpin: string }> {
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
  const preloginreq = { userId: Qzr.prelogin.custId, pin, functionId: 'VALIDATETPINACCDETS' } as const;
  const reply = await callBank(unlockWithMpin, { preloginreq }, { afterFailure: restart });
  return reply && (reply.preloginResponse || {});
}

/** A refusal leads back to the MPIN, unless another one can't help. */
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
