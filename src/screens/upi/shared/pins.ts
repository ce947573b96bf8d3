import { replaceUpiPin, sendOtpForPin, setPin } from '../../../bank/upi.ts';
import type { LinkedAccount } from '../../../bank/upiAccounts.ts';
import type { SeenIn } from '../../../kit/authorise/unseen.ts';
import { getUniqueUPITxnID } from '../../../shell/requests/identifiers.ts';
import { changeUpi, upiCall } from './call.ts';
import { locate, position } from './device.ts';
import { leaveAfterTimeOut, openUpiHome } from './navigation.ts';
import { type Pad, withUpiPin } from './pinPad.ts';

/** The old PIN, tried again, would count as a wrong one and could lock the customer out. */
const seenIn: SeenIn = ['first whether your new UPI PIN works', 'UPI_Menu'];

/** The debit card as proof for a new UPI PIN: its last digits and the month in which it expires. */
interface CardProof {
  RegDetails_CARDDIGITS: string;
  RegDetails_EXPDATE: string;
}

/**
 * Sets an account's first UPI PIN, or replaces a forgotten one. The network sends an OTP, and its pad asks for that and
 * for the PIN. Without a card, the customer's Aadhaar is the proof.
 */
export async function setUpiPin(account: LinkedAccount, card?: CardProof): Promise<void> {
  if (!(await sendPinOtp(account, !card))) return;
  const pad: Pad = {
    action: 'SetMPINCredential',
    account,
    txnId: getUniqueUPITxnID(),
    fields: {
      ...(!card && { DTYPE: 'AADHAROTP' }),
      ATMDTYPE: account.ATMDTYPE || '',
      // Many banks don't ask for the card's PIN.
      ATMDLENGTH: account.ATMDLENGTH || '0',
      OTPDTYPE: account.OTPDTYPE,
      OTPDLENGTH: account.OTPDLENGTH,
    },
    needs: ['Cred_DataSMS', 'Cred_DataMPIN'],
    locates: true,
  };
  await withUpiPin(pad, async ({ pad: given, device }) => {
    const { txnId, payerAddr = account.PAYERADDR } = given;
    const { Cred_DataSMS, Cred_DataMPIN = '', Cred_DataATMPIN = '' } = given;
    const { Cred_DataCARDDETAILS: Cred_Card, Cred_DataAADHAAR: Cred_AADHAAR } = given;
    const fields = {
      TxnID: txnId,
      Payeraddr: payerAddr,
      ...(card ?? { RegDetails_CARDDIGITS: '', RegDetails_EXPDATE: '' }),
      Cred_DataOTP: Cred_DataSMS,
      Cred_DataMPIN,
      Cred_DataATMPIN,
      CryptoInfo: Qzr.UPIDetails.CryptoInfo,
      ...device,
      ...position(),
      ...(Cred_Card && { Cred_Card, FormatType: 'FORMAT1' }),
      ...(Cred_AADHAAR && { Cred_AADHAAR, FormatType: 'FORMAT3' }),
    };
    const isSet = await changeUpi(setPin, fields, {
      callId: `UPISETCREAD_${payerAddr}_${txnId}`,
      seenIn,
      done: 'Your Pin has been set successfully!',
      afterFailure: leaveAfterTimeOut,
    });
    if (isSet) openUpiHome();
  });
}

/** Lets the network send the OTP for a new UPI PIN. Returns whether it did. */
async function sendPinOtp({ PAYERADDR }: LinkedAccount, byAadhaar: boolean): Promise<boolean> {
  if (!byAadhaar && !(await locate())) return false;
  const fields = {
    Payeraddr: PAYERADDR,
    CryptoInfo: Qzr.UPIDetails.CryptoInfo,
    ...(byAadhaar && { FormatType: 'FORMAT3' }),
    ...position(),
  };
  const afterFailure = byAadhaar ? openUpiHome : undefined;
  const rules = { callId: `UPIGENOTP_${PAYERADDR}`, afterFailure };
  return (await upiCall(sendOtpForPin, fields, rules)) !== undefined;
}

export async function changeUpiPin(account: LinkedAccount): Promise<void> {
  const pad: Pad = {
    action: 'ChangeMPINCredential',
    account,
    txnId: getUniqueUPITxnID(),
    // Here the phone's library wants a number.
    fields: { OTPDLENGTH: Number(account.OTPDLENGTH) },
    needs: ['Cred_DataMPIN', 'Cred_DataNMPIN'],
    locates: true,
  };
  await withUpiPin(pad, async ({ pad: given, device }) => {
    const { txnId, payerAddr = account.PAYERADDR, Cred_DataMPIN = '', Cred_DataNMPIN = '' } = given;
    const fields = {
      TxnID: txnId,
      Payeraddr: payerAddr,
      Cred_Data: Cred_DataMPIN,
      NewCred_Data: Cred_DataNMPIN,
      CryptoInfo: Qzr.UPIDetails.CryptoInfo,
      ...device,
      ...position(),
    };
    await changeUpi(replaceUpiPin, fields, {
      callId: `UPICHANGECREAD_${payerAddr}_${txnId}`,
      seenIn,
      done: 'Pin Changed Successfully!',
    });
  });
}
