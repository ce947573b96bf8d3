import { unclear } from '../../bank/answers.ts';
import { unlockWithMpin } from '../../bank/beforeLogin.ts';
import type { ReplyOf } from '../../bank/service.ts';
import type { Answered } from '../../kit/authorise/sendOnce.ts';
import { askMpin } from '../../kit/mpinSheet/mpinSheet.ts';
import { explainRefusedPin } from '../../shell/credentials/failures.ts';
import { unlockPayer } from '../../shell/payments/payer.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';

type Answer = NonNullable<ReplyOf<typeof unlockWithMpin>['preloginResponse']>;

/**
 * Unlocks the payer's accounts with the MPIN alone. If the bank's answer has no verdict, `restart` begins the payment
 * again.
 */
export async function askMpinToUnlock(restart: () => void): Promise<Answered | undefined> {
  const answer = await unlock(restart);
  if (!answer) return undefined;
  if (answer.status === 'success') return { verdict: 'success', reply: answer };
  return (await explainRefusal(answer, restart)) ? askMpinToUnlock(restart) : undefined;
}

/** The payment sends the MPIN again. If the bank refuses it, nothing keeps it. */
async function unlock(restart: () => void): Promise<Answer | undefined> {
  const mpin = await askMpin();
  const answer = mpin ? await askAccounts(mpin, restart) : undefined;
  if (mpin && answer?.status === 'success') unlockPayer(answer, mpin);
  return answer;
}

async function askAccounts(pin: string, restart: () => void): Promise<Answer | undefined> {
  const preloginreq = { userId: Qzr.prelogin.custId, pin, functionId: 'VALIDATETPINACCDETS' } as const;
  const reply = await callBank(unlockWithMpin, { preloginreq }, { afterFailure: restart });
  return reply && (reply.preloginResponse || {});
}

/** Tells the customer why the bank refuses. Returns whether another MPIN can help. */
async function explainRefusal(
  { status, loginResponse, error }: Answer,
  restart: () => void,
): Promise<boolean> {
  if (status === 'failure' && loginResponse?.status === 'false') {
    return explainRefusedPin('mpin', loginResponse);
  }
  if (status === 'failure' && error) {
    await tell('PLQ-ERROR', error);
    return true;
  }
  await tell(...unclear);
  restart();
  return false;
}
