import {
  type CheckedAddress,
  checkHolder,
  type PaymentLaunch,
  readCode,
  type UpiAnswer,
} from '../../../bank/upi.ts';
import { type AccountsAtBank, type LinkedAccount, listAccountsAtBank } from '../../../bank/upiAccounts.ts';
import { cleanAmount } from '../../../bridge/paymentIntent.ts';
import { isLoggedIn } from '../../../runtime/server/mark.ts';
import { isNull } from '../../../runtime/values.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { tell } from '../../../shell/question.ts';
import { type CallOptions, callBank } from '../../../shell/requests/callBank.ts';
import { upiCall } from './call.ts';
import { letPaymentWait, waitingPayment } from './launches.ts';
import { codeScanner, launchedPayment } from './screens.ts';

export interface AddressCheck extends Pick<CallOptions, 'callId' | 'background'> {
  /** Runs instead of a message if nobody has this address. */
  rejected?: (reason: string) => void;
  /** The account that pays. Without one, the customer's mobile number is sent. */
  payer?: Pick<LinkedAccount, 'PAYERADDR' | 'PAYERNAME'>;
  /** The name by which the customer knows the payee. */
  name?: string;
  service?: typeof checkHolder;
  /** Fields in which this check differs from the usual one. */
  fields?: Record<string, string | undefined>;
}

/** Asks the network who owns a payment address. Returns undefined after telling the customer why it didn't say. */
export async function checkAddress(
  address: string,
  { service = checkHolder, payer, name = '', fields: others, rejected, ...options }: AddressCheck = {},
): Promise<CheckedAddress | undefined> {
  const mobile = Qzr.custDetails.mobNo;
  const fields = {
    Payeraddr: payer?.PAYERADDR || `${mobile}@qzr`,
    Payername: payer?.PAYERNAME || mobile,
    PayerCode: '0000',
    PayerSeqNum: '1',
    Payertype: 'PERSON',
    Infoid: '1',
    Infotype: 'ACCOUNT',
    InfoverifiedName: mobile,
    InfoverifiedAddress: 'TRUE',
    MobileNo: undefined,
    RPayeraddr: address,
    RPayername: name,
    RPayerSeqNum: '1',
    ...others,
  };
  const answer = await upiCall(service, fields, options);
  if (!answer) return undefined;
  if (answer.ResponseCode === '0') return answer.Response?.['ns2:RespValAdd']?.Resp || {};
  const reason = answer.ResponseMessage || 'Please check the service.';
  if (rejected) rejected(reason);
  else if (!options.background) await tell('PLQ-ERROR-001', reason);
  return undefined;
}

/** Like `checkAddress`, for a payee: also returns undefined if the address can't be paid. */
export async function findPayee(address: string, check?: AddressCheck): Promise<CheckedAddress | undefined> {
  const found = await checkAddress(address, check);
  if (!found || found['@result'] === 'SUCCESS') return found;
  if (!check?.background) await tell('PLQ-ERROR-001', 'Service not available.');
  return undefined;
}

/** Asks a bank for the accounts that belong to the customer's mobile number. */
export function askForAccounts(
  ACCOUNT_IFSC: string,
  more?: object,
): Promise<UpiAnswer<AccountsAtBank> | undefined> {
  const mobile = Qzr.custDetails.mobNo;
  const customer = { Linkvalue: mobile, Payeraddr: `${mobile}@qzr`, Payername: mobile };
  return upiCall(listAccountsAtBank, { ...customer, ACCOUNT_IFSC, ...more });
}

/**
 * Lets the bank read a scanned code, and opens the payment that it asks for. Returns false after telling the customer
 * why there is none, so that the scanner can go on.
 */
export async function openScannedPayment(scannedQR: string): Promise<boolean> {
  const before = waitingPayment();
  const reply = await callBank(readCode, { QRCodeReq: { scannedQR } });
  if (!reply) return false;
  // Another app has asked for a payment since, which is about to open.
  if (waitingPayment() !== before) return true;
  const launch = readLaunch(reply.QRCodeRes);
  if (!launch) {
    await tell('PLQ-ERROR-001', 'Please check your QR Code.');
    return false;
  }
  if (isLoggedIn()) launchedPayment.open({ launch, home: codeScanner.given() });
  else {
    // The payment waits for the login, like one from another app.
    letPaymentWait(launch);
    openScreen('UPI_PaymentDetails');
  }
  return true;
}

/** The payment that a code asks for, unless something about it can't be trusted. */
export function readLaunch(code: Partial<PaymentLaunch>): PaymentLaunch | undefined {
  const { alphaNumeric, scannedVirtualID } = QzrPattern;
  const { payeeName, payeeAddr, remarks, tranID } = code;
  const amount = cleanAmount(code.paymentAmt);
  const least = cleanAmount(code.minPaymentAmt);
  const isRight =
    !isNull(payeeName) &&
    scannedVirtualID.test(payeeAddr ?? '') &&
    (isNull(tranID) || alphaNumeric.test(tranID));
  if (!isRight || amount === undefined || least === undefined) return undefined;
  return {
    ...code,
    remarks: alphaNumeric.test(remarks ?? '') ? remarks : '',
    paymentAmt: amount === '0.00' ? '' : amount,
    minPaymentAmt: least,
    launchType: 'QR',
  } as PaymentLaunch;
}
