/*
 * Answers the UPI calls of a phone: binding it to the customer, setting a UPI PIN, checking
 * addresses, reading codes, paying and collecting money. The handlers share what upiOf returns for
 * the phone, so a payment made in one call shows up in the history of a later one. Binding runs in
 * order: registration stores a transaction ID, choosing a SIM completes it, the status call
 * confirms both, and an OTP finally sets isBound. Payments and answered requests pass through
 * isProven for the PIN and move for the money before anything is recorded as paid.
 */
import { randomUUID } from 'node:crypto';
import {
  type Approval,
  checkHolder,
  fetchUpiBalance,
  type PaymentLaunch,
  type PaymentReport,
  type PayRequest,
  payByAddress,
  payRequest,
  readCode,
  replaceUpiPin,
  requestMoney,
  sendOtpForPin,
  setPin,
} from '../../../src/bank/upi.ts';
import { type LinkedAccount, listAccounts } from '../../../src/bank/upiAccounts.ts';
import {
  bindPhone,
  checkUpiPhone,
  chooseSim,
  fetchLibraryKeys,
  fetchLibraryToken,
  findBindingSms,
  forgetPhone,
  type RegistrationCheck,
  registerUpiPhone,
  remapPhone,
  type Verification,
  validatePhone,
} from '../../../src/bank/upiBinding.ts';
import { listSaved } from '../../../src/bank/upiPayees.ts';
import { readMoment } from '../../../src/runtime/formats/days.ts';
import { hundredths } from '../../../src/shell/amounts/moneySums.ts';
import { agree } from '../agree.ts';
import { credit, debit } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';
import { accountBehind, linkedAccount, newReference, type UpiTransaction, upiOf } from '../upi.ts';
import { done, opened, refused } from '../upiEnvelope.ts';
import { balanceRecord } from './accounts.ts';
import { nameOf } from './payees.ts';

/** How far the binding of a phone has come. */
const binding = perPhone(() => ({ transId: '', sim: '' }));

/**
 * Plain Base64 of the UTF-8 text, which open turns back. Values that the phone sends sealed, such
 * as PINs, have to use the same encoding.
 */
const seal = (text: string) => Buffer.from(text).toString('base64');
/**
 * A missing text opens as an empty one instead of throwing, so callers must not take an empty
 * result for a valid credential.
 */
const open = (text = '') => Buffer.from(text, 'base64').toString();

/** The accounts without their UPI PINs. */
function accountsOf(phone: Phone): LinkedAccount[] {
  // Taking pin out of each account leaves a copy without it, so the stored accounts keep theirs.
  // The first account alone carries the number of open requests, as text; for the others the
  // spread of false adds nothing.
  const { accounts, requests } = upiOf(phone);
  return accounts.map(({ pin, ...account }, place) => ({
    ...account,
    ...(place === 0 && { COLLECTCOUNT: String(requests.length) }),
  }));
}

/**
 * linkedAccStatus is "0" as soon as one account is linked and "1" when there is none. The function
 * doesn't look at isBound itself: stateOf does so before calling it, while verify calls it for a
 * phone that is still being bound.
 */
function ready(phone: Phone): RegistrationCheck {
  const linkedAcc = accountsOf(phone);
  const linkedAccStatus = linkedAcc.length > 0 ? '0' : '1';
  const cryptoInfo = seal(phone.customer.id);
  const library = {
    tokenXml: '<keys/>',
    tokenKey: 'token',
    HMAC: 'hmac',
    challengeToken: '2.3-v1.8|challenge',
  };
  return { status: 'success', responseCode: '1', linkedAccStatus, linkedAcc, cryptoInfo, ...library };
}

/**
 * Milliseconds in a minute. Multiplying gives a span, as in isRecent, and dividing turns a
 * difference into minutes, as in collect.
 */
const minutes = 60_000;

/** Written as the phone writes it: "05-03-2024 14:07:09". */
function isRecent(sentAt: string): boolean {
  // The example splits into 5, 3, 2024, 14, 7 and 9. Date counts months from 0, so March has to be
  // passed as 2, and the time is read in the local zone.
  const [day, month, year, ...time] = sentAt.split(/\D/).map(Number);
  const [hour, minute, second] = time;
  // The limit is 1,800,000 milliseconds. Text that yields no valid date gives NaN, and since every
  // comparison with NaN is false, it counts as not recent. A time in the future gives a negative
  // age and counts as recent.
  return Date.now() - new Date(year, month - 1, day, hour, minute, second).getTime() < 30 * minutes;
}

/**
 * The order matters: a bound phone gets its accounts whatever the SMS time says. An unbound one
 * gets "4" if its SMS went out within the last half hour, and "0" if it has to start from the
 * beginning.
 */
function stateOf(phone: Phone, smsSentTime = ''): RegistrationCheck {
  if (upiOf(phone).isBound) return ready(phone);
  if (smsSentTime && isRecent(smsSentTime)) {
    return { status: 'success', responseCode: '4', clientId: phone.id, HMAC: 'hmac' };
  }
  return { status: 'success', responseCode: '0' };
}

/** The OTP that only the phone with the bound SIM gets. */
const bindingOtps = perPhone(() => ({ otp: '' }));

/**
 * Serves both first validation and remapping. The linked-account status of ready becomes the
 * response code here, so "0" means that there are accounts already and "1" that there are none.
 */
function verify(phone: Phone, isRead: boolean): Verification {
  const { linkedAccStatus: responseCode, linkedAcc, cryptoInfo } = ready(phone);
  const otp = isRead ? newReference().slice(-8) : '';
  // Each verification overwrites the previous OTP, so UPIUpdateBindingDetails compares with the
  // latest one only.
  bindingOtps(phone).otp = otp;
  // The OTP reaches the customer through the SMS list alone. The answer just says whether one was
  // generated.
  if (otp) phone.sms.push(`The OTP is ${otp} to set up UPI on this phone. Do not share it with anybody.`);
  const wait = { OTPAutoReadOutTime: '30000', OTPToggleDelayTime: '500' };
  const read = { AutoOTPRead: otp ? 'Y' : '', IsOTPGenerated: otp ? 'Y' : '', UniqueTXNID: randomUUID() };
  const lcDtl = { ServerID: 'LC1', LoginRefID: phone.id, MobileNo: phone.customer.mobile };
  return { status: 'success', responseCode, lcDtl, linkedAcc, cryptoInfo, ...wait, ...read };
}

/** Whether this is the UPI PIN of the payer's account. */
function isProven(phone: Phone, address: string, credential?: string): boolean {
  const account = upiOf(phone).accounts.find(({ PAYERADDR }) => PAYERADDR === address);
  // An account without a PIN can't be proven. Without the first test, a missing credential would
  // open as an empty text and match an empty PIN.
  return Boolean(account?.pin) && account?.pin === open(credential);
}

/**
 * Built once and shared by paying, approving a request, asking for the balance and changing the
 * PIN.
 */
const wrongPin = refused('The UPI PIN is not correct.');

/** The name of the payee behind an address. */
export function holderOf(address: string, phone: Phone): string | undefined {
  // The sources are asked in order of precedence: the customer's own accounts, saved payees, open
  // requests, then names learned from links and codes. A saved name therefore wins over the one
  // that a code gives.
  const { payees, accounts, requests, scanned } = upiOf(phone);
  if (accounts.some(({ PAYERADDR }) => PAYERADDR === address)) return phone.customer.name;
  const known = payees.find(({ BENEFICIARYADDRESS }) => BENEFICIARYADDRESS === address)?.BENEFICIARYNAME;
  const asking = requests.find(({ payee }) => payee === address)?.name ?? scanned.get(address);
  // "nobody@…" is an address that doesn't exist.
  const [name] = address.split('@');
  // An address that no source knows still gets a name, chosen by its first run of digits or else
  // by the length of the part before the @. "shop42@sagar" asks nameOf for "42", and "ravi@sagar"
  // for "4". "nobody" gives undefined only if no source knows that address.
  return (
    known ?? asking ?? (name === 'nobody' ? undefined : nameOf(/\d+/.exec(name)?.[0] ?? String(name.length)))
  );
}

/**
 * Returns the reason why the money can't move, or undefined once it has. Both checks come before
 * the first booking, so a refused payment leaves the balances untouched.
 */
function move(phone: Phone, paid: UpiTransaction): string | undefined {
  const from = accountBehind(phone, paid.payer);
  const to = accountBehind(phone, paid.payee);
  const amount = hundredths(paid.amount);
  // Written as a negated comparison so that NaN from an unreadable amount is refused too; "amount
  // <= 0" would let it through.
  if (!from || !(amount > 0)) return 'This payment is not possible.';
  if (amount > from.balance) return 'Your account does not have enough balance for this payment.';
  const { elsewhere } = upiOf(phone);
  // The customer may hold accounts at both banks. Joining the two lists lets debit and credit find
  // either account by its number.
  const ledger = [...phone.ledger, ...elsewhere];
  debit(ledger, from.number, amount, `UPI to ${paid.name}`);
  // A payee outside the customer's own accounts has no balance here, so such a payment is only
  // debited.
  if (to) credit(ledger, to.number, amount, `UPI from ${phone.customer.name}`);
  return undefined;
}

/**
 * The PIN is checked first, and a wrong one leaves no trace, so the same TxnID can be sent again.
 * After that, every payment that gets as far as move is recorded, whether it succeeds or fails.
 */
function pay({ TxnID, ...request }: PayRequest, phone: Phone) {
  const { Payeraddr: payer, Payeeaddr: payee, PayerAmount: amount, Payeename, Remarks: remarks } = request;
  if (!isProven(phone, payer, request.Cred_Data)) return wrongPin;
  const { transactions } = upiOf(phone);
  // Failed payments stay in the list as well, so a new attempt after one needs a new TxnID.
  if (transactions.some(({ id }) => id === TxnID)) return refused('This payment has been made already.');
  // For an address that holderOf doesn't know, the name in the request stands.
  const name = holderOf(payee, phone) ?? Payeename;
  // An account or a number may be paid without a name.
  if (Payeename !== 'NA' && !payee.endsWith('.npci')) agree(request, { Payeename: name });
  // CMID is the part of the address before the @, as UPIReqValAdd hands it out. "98765" fits
  // "98765@sagar" but not "ravi@sagar", which would mean that the app mixed up two payees.
  if (request.CMID && !payee.startsWith(request.CMID))
    throw new Error(`${payee} isn't the address behind ${request.CMID}`);
  const paid = {
    id: TxnID,
    reference: newReference(),
    date: new Date(),
    payer,
    payee,
    name,
    amount,
    remarks,
  };
  // Starts as a success because move takes a whole transaction; the status is corrected below if
  // move gives a reason.
  const transaction: UpiTransaction = { ...paid, kind: 'PAY', status: 'Success' };
  const reason = move(phone, transaction);
  if (reason) transaction.status = 'Failed';
  // The newest transaction goes first, and the history keeps this order.
  transactions.unshift(transaction);
  // Only a payment that went through makes its payee a contact.
  if (!reason && request.CMID) keepContact(phone, request.CMID, request.ContactDisplayName ?? name);
  // Has to come after the status is final, since report derives the result and its codes from it.
  // A refusal carries the report too.
  const Response = report(transaction);
  return reason ? refused(reason, { Response }) : done({ Response });
}

function keepContact(phone: Phone, PayeeMobileNo: string, ContactDisplayName: string): void {
  const upi = upiOf(phone);
  // A stored number may have spaces and a country code, so it is compared by its end: "+91 98765
  // 43210" matches "9876543210". The old entry is dropped and the new one put in front, which
  // keeps a payee from being listed twice.
  const others = upi.contacts.filter(
    (contact) => !contact.PayeeMobileNo.replace(/\s/g, '').endsWith(PayeeMobileNo),
  );
  upi.contacts = [{ PayeeMobileNo, ContactDisplayName }, ...others];
}

/** What the network has booked, or why it hasn't. */
function report({ id, reference, payer, payee, amount, name, date, status }: UpiTransaction): PaymentReport {
  // Any status other than "Success" is reported as a failure, with "U30" and an empty approval
  // number. A success carries the last six characters of its ID as that number.
  const isDone = status === 'Success';
  const Ref = [
    {
      '@type': 'PAYER',
      '@addr': payer,
      '@orgAmount': amount,
      '@respCode': isDone ? '00' : 'U30',
      '@approvalNum': isDone ? id.slice(-6) : '',
    },
    { '@type': 'PAYEE', '@addr': payee, '@regName': name },
  ];
  const Resp = { '@result': isDone ? 'SUCCESS' : 'FAILURE', Ref };
  const Txn = { '@id': id, '@refId': reference };
  return { 'ns2:RespPay': { Head: { '@ts': date.toISOString() }, Txn, Resp } };
}

/** The customer asks somebody for money. */
function collect(request: PayRequest, phone: Phone) {
  // The roles are turned round compared with pay: the customer is the payee here, so the payee
  // address has to be one of their linked accounts.
  agree(request, { Payeename: linkedAccount(phone, request.Payeeaddr).PAYERNAME });
  // The request gives its end twice, as a moment and as a number of minutes, and the two may
  // differ by up to 2 minutes. With an Expiry of 30, an end 29.5 minutes away passes, while one 27
  // minutes away throws.
  const left = (readMoment(String(request.ExpiryDateTime)) - Date.now()) / minutes;
  if (Math.abs(left - Number(request.Expiry)) > 2)
    throw new Error(`The request ends in ${left} minutes, not in ${request.Expiry}`);
  const { TxnID: id, Payeraddr: payer, Payeeaddr: payee, PayerAmount: amount, Remarks: remarks } = request;
  // A payer whom nobody knows is listed under the bare address.
  const name = holderOf(payer, phone) ?? payer;
  const reference = newReference();
  // Asking moves no money, so there is no call to move and no PIN check; the entry is just
  // pending.
  upiOf(phone).transactions.unshift({
    id,
    reference,
    date: new Date(),
    payer,
    payee,
    name,
    amount,
    remarks,
    kind: 'COLLECT',
    status: 'Pending',
  });
  return done({ RefID: reference, PayerAddr: payer, PayeeAddr: payee, Amount: amount });
}

/** The customer pays what somebody has asked for ("0"), or declines ("1"). */
function answerRequest({ OrgTransId, Payeraddr, Type, CredData }: Approval, phone: Phone) {
  const { requests, transactions } = upiOf(phone);
  const place = requests.findIndex(({ id }) => id === OrgTransId);
  // findIndex gives -1 for an ID that isn't in the list, which includes a request that has been
  // answered before.
  if (place < 0) return refused('This request is not open any more.');
  if (Payeraddr !== requests[place].payer) return refused('This request was sent to another UPI ID.');
  // Declining needs no PIN. Any Type other than "0" counts as declining.
  if (Type === '0' && !isProven(phone, Payeraddr, CredData)) return wrongPin;
  // Works on a copy dated now, so the history shows when the request was answered, and the open
  // request stays as it was if the payment fails.
  const request = { ...requests[place], payer: Payeraddr, date: new Date() };
  const reason = Type === '0' ? move(phone, request) : undefined;
  // Returning before the splice keeps the request open, so the customer can try again. Unlike in
  // pay, the failed attempt isn't recorded.
  if (reason) return refused(reason);
  requests.splice(place, 1);
  transactions.unshift({ ...request, status: Type === '0' ? 'Success' : 'Declined' });
  return done({ RefID: request.reference });
}

/** A payment as shops write it into a code: "upi://pay?pa=…". */
function parse(text: string): Partial<PaymentLaunch> & { error?: string } {
  if (!text.startsWith('upi://pay?'))
    return { status: 'failure', error: 'This is no code for a UPI payment.' };
  const {
    pa,
    pn,
    am = '',
    mam = '',
    tn = '',
    tid,
    tr,
    mc,
    url,
  } = Object.fromEntries(new URL(text).searchParams);
  const payee = { payeeAddr: pa, payeeName: pn, paymentAmt: am, minPaymentAmt: mam, remarks: tn };
  const isATMiccwFlow = pa.startsWith('atm@') ? 'Y' : 'N';
  return {
    status: 'success',
    qrType: 'UPI',
    ...payee,
    tranID: tid,
    RefID: tr,
    mc,
    refUrl: url,
    isATMiccwFlow,
  };
}

export const searchable: Searchable[] = [
  {
    name: 'Scan & Pay',
    action: 'Scan QR',
    words: 'scan and pay, scan qr, qr code, upi, pay a shop, merchant',
  },
  {
    name: 'UPI',
    action: 'UPI',
    words:
      'bhim vpa upi id collect request money, ask for money, split a bill, my qr code, upi pin, refund, complaint about a upi payment, upi history',
  },
  {
    name: 'Latest Bharat QR payment',
    action: 'latestQrPayment',
    words: 'shop merchant card receipt reference status',
  },
];

export const services: Services = {
  UPIDeviceRegnCheck: answers(checkUpiPhone, ({ deviceRegnCheck: { smsSentTime } }, phone) => ({
    deviceRegnCheck: { ...stateOf(phone, smsSentTime), UPILocationallow: 'Y' },
    UPI_AADHAARFLOW_ALLOWED: 'Y',
    upip2cisblockout: 'Y',
  })),
  UPIDeviceRegn: answers(registerUpiPhone, ({ deviceRegn: { transId } }, phone) => {
    // Registering again undoes an earlier binding, so the phone has to go through all the steps
    // once more.
    upiOf(phone).isBound = false;
    // Clearing the SIM makes UPIUserStatus refuse until a SIM has been chosen for this very
    // registration.
    Object.assign(binding(phone), { transId, sim: '' });
    const sms = { encyMsg: `UPI ${seal(transId)}`, randomvmn: '9220000002' };
    const mobileMappingDtl = { TransID: transId };
    return {
      deviceRegn: { status: 'success', responseCode: '0', clientId: phone.id, mobileMappingDtl, ...sms },
    };
  }),
  UPIUpdateSimInfoCust: answers(chooseSim, ({ updateSimInfo: { SIMNO = '' } }, phone) => {
    // Choosing a SIM stands for sending the SMS: from now on UPIUserStatus finds it, provided that
    // SIMNO isn't empty.
    binding(phone).sim = SIMNO;
    return { updateSimInfo: { status: 'success', randomvmn: '9220000003' } };
  }),
  UPIUserStatus: answers(findBindingSms, ({ transId }, phone) => {
    const { transId: expected, sim } = binding(phone);
    // The transaction ID must be that of the latest registration, so a status call for an
    // abandoned one is refused.
    return sim && transId === expected ? done() : refused('Your SMS has not arrived yet.');
  }),
  UPIDeviceValidation: answers(validatePhone, ({ deviceValidation: { IsAutoOTPRead } }, phone) => ({
    deviceValidation: verify(phone, IsAutoOTPRead === 'Y'),
  })),
  UPIReMappingCustom: answers(remapPhone, ({ ReMapping: { IsAutoOTPRead } }, phone) => ({
    ReMapping: verify(phone, IsAutoOTPRead === 'Y'),
  })),
  UPIUpdateBindingDetails: answers(bindPhone, ({ OTPValue = '' }, phone) => {
    const isRight = OTPValue === bindingOtps(phone).otp;
    // A wrong OTP leaves isBound as it was and keeps the stored OTP, so the customer may try
    // again.
    if (isRight) upiOf(phone).isBound = true;
    const message = 'This phone could not be verified.';
    return { upiBiindingDtl: isRight ? { status: 'success' } : { status: 'failure', message } };
  }),
  'UPIReqListKeys challenge': answers(fetchLibraryToken, () => ({ status: 'success', token: randomUUID() })),
  UPIReqListKeys: answers(fetchLibraryKeys, () => ({ status: 'success', tokenXml: '<keys/>' })),
  UPIDeRegnCust: answers(forgetPhone, (_request, phone) => {
    // The linked accounts stay, so a phone that is bound again finds them as before.
    upiOf(phone).isBound = false;
    return { DeRegistration: { status: 'success' } };
  }),

  UPIAccountLink: opened(listAccounts, (_request, phone) => {
    const Response = accountsOf(phone);
    return Response.length > 0 ? done({ Response }) : refused('No Linked Accounts Available');
  }),
  UPIViewBeneficiary: opened(listSaved, (_request, phone) => {
    const { payees } = upiOf(phone);
    return payees.length > 0 ? done({ Response: payees }) : refuse('VYL_FM_EX_038', 'No records');
  }),
  UPIReqValAdd: opened(checkHolder, ({ RPayeraddr: address, RPayername: called }, phone) => {
    // Has to come before the name is stored. Otherwise a name from a link would make an address
    // exist that should be refused.
    if (!holderOf(address, phone)) return refused('This UPI ID does not exist.');
    // The network also knows the name that a link gives a payee.
    const { scanned } = upiOf(phone);
    // The first name for an address stays; a later link can't rename it. A scanned code can,
    // because UPIQRCodeParser sets the name without this check.
    if (called && !scanned.has(address)) scanned.set(address, called);
    const Resp = {
      '@result': 'SUCCESS',
      '@maskName': holderOf(address, phone),
      // A payee found by mobile number has an address of their own.
      '@addr': address.replace('@mapper.npci', '@sagar'),
      '@cmId': address.split('@')[0],
    };
    return done({ Response: { 'ns2:RespValAdd': { Resp } } });
  }),
  UPIQRCodeParser: answers(readCode, ({ QRCodeReq: { scannedQR } }, phone) => {
    const QRCodeRes = parse(scannedQR);
    const { payeeAddr, payeeName } = QRCodeRes;
    // A code that parse refuses has no address or name, so nothing is stored for it.
    if (payeeAddr && payeeName) upiOf(phone).scanned.set(payeeAddr, payeeName);
    return { QRCodeRes };
  }),

  UPIBalanceEnquiry: opened(fetchUpiBalance, ({ Payeraddr, Cred_Data }, phone) => {
    if (!isProven(phone, Payeraddr, Cred_Data)) return wrongPin;
    // isProven has just found a linked account with this address, which the non-null assertion
    // relies on.
    const { balance } = accountBehind(phone, Payeraddr)!;
    const sealed = seal(balanceRecord(balance));
    return done({ Response: { 'ns2:RespBalEnq': { Payer: { Bal: { Data: { '#text': sealed } } } } } });
  }),
  UPIReqOtp: opened(sendOtpForPin, ({ Payeraddr }, phone) => {
    // Remembers which account the OTP was asked for. UPIRequestMobileRegistration holds its
    // request against this address, so it has to come second.
    upiOf(phone).newPinFor = linkedAccount(phone, Payeraddr).PAYERADDR;
    return done({ Response: { 'ns2:RespOtp': { Resp: { '@result': 'SUCCESS' } } } });
  }),
  UPIRequestMobileRegistration: opened(setPin, (request, phone) => {
    agree(request, { Payeraddr: upiOf(phone).newPinFor });
    const { RegDetails_EXPDATE: expiry }: typeof request & { RegDetails_EXPDATE?: string } = request;
    // The expiry is a month and a two-digit year: "0527" passes, "1327" throws because there is no
    // month 13. Requests without a card have no expiry and skip the test.
    if (expiry && !/^(0[1-9]|1[0-2])\d\d$/.test(expiry)) throw new Error(`No card expires in ${expiry}`);
    // Changes the linked account in place, so isProven accepts the new PIN from the next call on.
    Object.assign(linkedAccount(phone, request.Payeraddr), { MBEBA: 'Y', pin: open(request.Cred_DataMPIN) });
    return done();
  }),
  UPIReqSetCre: opened(replaceUpiPin, ({ Payeraddr, Cred_Data, NewCred_Data }, phone) => {
    if (!isProven(phone, Payeraddr, Cred_Data)) return wrongPin;
    upiOf(phone).accounts.find(({ PAYERADDR }) => PAYERADDR === Payeraddr)!.pin = open(NewCred_Data);
    return done();
  }),

  UPIReqPay: opened(payByAddress, pay),
  'UPIReqPay COLLECT': opened(requestMoney, collect),
  UPIApproval: opened(payRequest, answerRequest),
};
