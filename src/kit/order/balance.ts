import { type Balances, type CheckedPayment, checkBalance, checkLimits } from '../../bank/funds.ts';
import { unFormatNumber } from '../../shell/amountTexts.ts';
import { callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';

/**
 * Has the bank check whether an account covers an amount. Answers false once the customer knows why not. `more` is
 * what some payments want checked with it.
 */
export async function isCovered(account: string, amount: string, more: object = {}): Promise<boolean> {
  const { custDetails, prelogin } = Qzr;
  const AvlBal = {
    custId: custDetails.userId || prelogin.custId,
    AcctNum: account,
    tranAmount: unFormatNumber(amount),
  };
  const reply = await callBank(checkBalance, { AvlBal, ...more }, { paint: true });
  // A payee's amount may still change until it is paid.
  if (reply?.isBillerFlucating === 'Y' && reply.message) await tell('PLQ-INFORMATION', reply.message);
  return reply !== undefined;
}

/** Has the bank check limits and balance. Answers nothing once the customer knows what speaks against it. */
export async function checkFunds(FundsTransfer: CheckedPayment): Promise<Balances | undefined> {
  const reply = await callBank(checkLimits, { FundsTransfer }, { paint: true });
  if (!reply) return undefined;
  // Whatever else the bank says, such as an amount or a message, must not take the place of what was ordered.
  const { tranAvlBal = '', remAvlBal = '' } = reply;
  return { tranAvlBal, remAvlBal };
}
