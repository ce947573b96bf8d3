import { isIOS } from '../../../shell/device.ts';
import { plainAmount } from '../../../shell/moneySums.ts';
import { tell } from '../../../shell/question.ts';
import { noReason, type UpiAnswer, upiCall } from './call.ts';
import type { LinkedAccount } from './details.ts';
import { position } from './device.ts';
import { newTransactionId, withUpiPin } from './pinPad.ts';

/** Asks for the UPI PIN, and the account's bank for its balance. Answers a plain amount, with a minus for debts. */
export function askBalance(account: LinkedAccount): Promise<string | undefined> {
  const pad = {
    action: isIOS() ? 'getBalCredential' : 'GetBalCredential',
    account,
    txnId: newTransactionId(),
    needs: ['txnId', 'payerAddr', 'Cred_DataMPIN'],
    locates: true,
  };
  return withUpiPin(pad, async ({ pad: { txnId, payerAddr, Cred_DataMPIN }, device }) => {
    const { CryptoInfo } = Qzr.UPIDetails;
    const head = { TxnID: txnId, Payeraddr: payerAddr, Cred_Data: Cred_DataMPIN, CryptoInfo };
    const answer = await upiCall(
      'ReqBalEnq',
      { ...head, ...device, ...position() },
      {
        service: 'UPIBalanceEnquiry',
        callId: `UPIBALENQ_${payerAddr}_${txnId}`,
        beside: 'UPIBalAmt',
      },
    );
    if (!answer) return undefined;
    const amount = answer.UPIBalAmt || readBalance(answer);
    if (!amount) await tell('PLQ-ERROR-001', noReason);
    return amount;
  });
}

/** Banks write the balance as an amount, or as a record that ends in a sign and twelve digits. */
export function readBalance({ Response }: Pick<UpiAnswer, 'Response'>): string | undefined {
  const balance = Response?.['ns2:RespBalEnq']?.Payer?.Bal;
  const text = balance?.Data?.['#text'] ?? balance?.Data ?? balance;
  try {
    const decoded = atob(text);
    const isRecord = decoded.length > 6 && 'CD'.includes(decoded.charAt(7) || ' ');
    if (!isRecord) return decoded;
    const value = Number(decoded.slice(-12));
    return plainAmount(decoded.charAt(7) === 'D' ? -value : value);
  } catch {
    return undefined;
  }
}
