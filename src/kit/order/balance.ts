import { fernlight } from '../../runtime/namespace.ts';
import { type FundsRefusal, fundsNotice } from '../../shell/accounts/limits.ts';
import { unFormatNumber } from '../../shell/amountTexts.ts';
import { callBank, type Notice } from '../../shell/callBank.ts';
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
  const unclear: Notice = ['PLQ-ERROR', 'Unable to process your request. Kindly try again later.'];
  // The verdict counts, also in a reply that the bank calls a failure as a whole.
  const reason = (body: FundsRefusal & { response?: string }) =>
    body.response === 'failure' ? fundsNotice(body) : undefined;
  const failure = { reason, any: unclear, otherStatus: unclear, network: unclear };
  const options = { callId: 'AvailBalVal', paint: true, failure };
  const reply = await callBank('AvailBalVal_Req', { AvlBal, ...more }, options);
  if (!reply) return false;
  if (reply.response === 'success') {
    // A payee's amount may still change until it is paid.
    if (reply.isBillerFlucating === 'Y' && reply.message) await tell('PLQ-INFORMATION', reply.message);
    return true;
  }
  await tell(...(reason(reply) ?? unclear));
  return false;
}

/** What the debited account holds, now and after the payment. */
export interface Balances {
  tranAvlBal: string;
  remAvlBal: string;
}

/** Has the bank check limits and balance. Answers nothing once the customer knows what speaks against it. */
export async function checkFunds(FundsTransfer: object): Promise<Balances | undefined> {
  const options = { callId: 'FundTransferVal', paint: true };
  const reply = await callBank('FundTransferVal_Req', { FundsTransfer }, options);
  if (!reply) return undefined;
  const { response, tranAvlBal, remAvlBal } = reply;
  // Whatever else the bank says, such as an amount or a message, must not take the place of what was ordered.
  if (response === 'success') return { tranAvlBal, remAvlBal };
  fernlight.app.common.displayTxnLimitInfo(reply);
  return undefined;
}
