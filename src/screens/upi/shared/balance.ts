/*
 * Gets an account's balance from the bank after the customer enters the UPI PIN, and turns the
 * reply into a plain amount. `askBalance` opens the PIN pad and sends the call with the credential
 * it returns; `readBalance` decodes the nested reply if there is no direct amount.
 */
import { type BalanceReport, fetchUpiBalance } from '../../../bank/upi.ts';
import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import { plainAmount } from '../../../shell/amounts/moneySums.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { tell } from '../../../shell/question.ts';
import { getUniqueUPITxnID } from '../../../shell/requests/identifiers.ts';
import { askUpi } from './call.ts';
import { position } from './device.ts';
import { withUpiPin } from './pinPad.ts';

/** Asks for the UPI PIN and fetches the balance. Returns a plain amount, with a minus for debts. */
export function askBalance(account: LinkedAccount): Promise<string | undefined> {
  const pad = {
    action: isIOS() ? 'getBalCredential' : 'GetBalCredential',
    account,
    txnId: getUniqueUPITxnID(),
    needs: ['txnId', 'payerAddr', 'Cred_DataMPIN'],
    locates: true,
  };
  // The pad's address wins; the account's own is used only if the pad gives none.
  return withUpiPin(pad, async ({ pad: { txnId, payerAddr = account.PAYERADDR, Cred_DataMPIN }, device }) => {
    const { CryptoInfo } = Qzr.UPIDetails;
    const fields = {
      TxnID: txnId,
      Payeraddr: payerAddr,
      Cred_Data: Cred_DataMPIN,
      CryptoInfo,
      ...device,
      ...position(),
    };
    const reply = await askUpi(fetchUpiBalance, fields, { callId: `UPIBALENQ_${payerAddr}_${txnId}` });
    if (!reply) return undefined;
    const amount = reply.UPIBalAmt || readBalance(reply.out_msg?.Response);
    if (!amount) await tell('PLQ-ERROR-001', 'Please check the service.');
    return amount;
  });
}

/** Banks write the balance as an amount, or as a record that ends in a sign and twelve digits. */
export function readBalance({ Response }: { Response?: BalanceReport } = {}): string | undefined {
  const balance = Response?.['ns2:RespBalEnq']?.Payer?.Bal;
  const data = typeof balance === 'object' ? balance.Data : balance;
  const text = typeof data === 'object' ? data['#text'] : data;
  try {
    const decoded = atob(text!);
    // Position 7 must hold C or D. The space stands in for a missing character, because
    // `includes('')` is true: '1234.50' has only 7 characters and would otherwise count as a
    // record.
    const isRecord = decoded.length > 6 && 'CD'.includes(decoded.charAt(7) || ' ');
    if (!isRecord) return decoded;
    const value = Number(decoded.slice(-12));
    // With D at position 7 and '000000012345' at the end, -12345 goes to `plainAmount`.
    return plainAmount(decoded.charAt(7) === 'D' ? -value : value);
  } catch {
    // Missing text also ends here: `atob` turns undefined into the word, which is not valid
    // base64.
    return undefined;
  }
}
