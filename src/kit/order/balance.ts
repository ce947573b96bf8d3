import { type Balances, type CheckedPayment, checkBalance, checkLimits } from '../../bank/funds.ts';
import { withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';

/**
 * Asks the bank whether an account covers an amount. Returns false once the customer knows why not. `more` is what
 * some payments need checked with it.
 */
export async function isCovered(account: string, amount: string, more: object = {}): Promise<boolean> {
  const { custDetails, prelogin } = Qzr;
  const AvlBal = {
    custId: custDetails.userId || prelogin.custId,
    AcctNum: account,
    tranAmount: withoutCommas(amount),
  };
  const reply = await callBank(checkBalance, { AvlBal, ...more });
  // A payee's amount may still change until it is paid.
  if (reply?.isBillerFlucating === 'Y' && reply.message) await tell('PLQ-INFORMATION', reply.message);
  return reply !== undefined;
}

/** Asks the bank to check limits and balance. Returns undefined after telling the customer what is wrong. */
export async function checkFunds(FundsTransfer: CheckedPayment): Promise<Balances | undefined> {
  const reply = await callBank(checkLimits, { FundsTransfer });
  if (!reply) return undefined;
  // Whatever else the bank says, such as an amount or a message, must not replace what was ordered.
  const { tranAvlBal = '', remAvlBal = '' } = reply;
  return { tranAvlBal, remAvlBal };
}
