/*
 * Lets the customer find accounts at a bank, link them to a UPI ID, unlink them, and keep a UPI
 * profile. The app first picks a bank, then lists its accounts, checks that an ID is free and
 * finally links one of the accounts. Linking works out again what the listing has shown, so that
 * it can hold the request against it. Linked accounts go into the state behind upiOf, where the
 * payment handlers find them.
 */
import {
  allowRemittances,
  type BankAccount,
  checkUpiId,
  fetchProfile,
  linkAccount,
  listAccountsAtBank,
  listUpiBanks,
  listVideos,
  saveProfile,
  synchroniseAccount,
  type UpiBank,
  unlinkAccount,
} from '../../../src/bank/upiAccounts.ts';
import { agree } from '../agree.ts';
import type { Account } from '../ledger.ts';
import type { Phone } from '../phone.ts';
import { answers, type Services } from '../service.ts';
import { banks, link, linkedAccount, upiOf } from '../upi.ts';
import { done, opened, refused } from '../upiEnvelope.ts';

/**
 * The first four letters of IFSC tie a bank to its accounts, and linking expects its IIN as
 * PspName. Nila Bank can be chosen but has no accounts in accountsIn, so it shows the case of an
 * empty list.
 */
const bankList: UpiBank[] = [
  { NAME: banks.MAVR, IFSC: 'MAVR0000001', IIN: '607001' },
  { NAME: banks.SAGA, IFSC: 'SAGA0000001', IIN: '607002' },
  { NAME: 'Nila Bank', IFSC: 'NILA0000001', IIN: '607003' },
];

type BankCode = keyof typeof banks;
/**
 * "SAGA0000001" gives "SAGA". The cast isn't checked at run time, so other codes get through as
 * well; accountsIn allows for that.
 */
const bankOf = (ifsc: string) => ifsc.slice(0, 4) as BankCode;

function accountsIn(phone: Phone, ifsc: string): Account[] {
  // Only accounts of the kinds SB and CA can be linked; the others are left out of the list.
  const isPayable = ({ kind }: Account) => ['SB', 'CA'].includes(kind);
  const known: Partial<Record<string, Account[]>> = { MAVR: phone.ledger, SAGA: upiOf(phone).elsewhere };
  // A bank code without an entry gives an empty list, not an error.
  return (known[bankOf(ifsc)] ?? []).filter(isPayable);
}

/**
 * Both listing and linking use this, so the masked number and type that the app sends back can be
 * compared exactly. A number ending in 5566 becomes "XXXXXXXX5566", with eight X whatever its
 * length. The IFSC differs from the one in bankList after the first four letters, so banks must be
 * compared through bankOf.
 */
const described = ({ kind, number }: Account, ifsc: string): BankAccount => ({
  '@accRefNumber': number,
  '@maskedAccnumber': `XXXXXXXX${number.slice(-4)}`,
  '@ifsc': `${bankOf(ifsc)}0000123`,
  '@accType': kind === 'SB' ? 'SAVINGS' : 'CURRENT',
  '@mbeba': 'N',
  '@aeba': 'Y',
  CredsAllowed: [
    { '@type': 'OTP', '@subType': 'SMS', '@dLength': '6' },
    { '@type': 'PIN', '@subType': 'MPIN', '@dLength': '6' },
    { '@type': 'PIN', '@subType': 'ATMPIN', '@dLength': '4' },
  ],
});

const addressOf = (phone: Phone, address: string) =>
  upiOf(phone).accounts.find(({ PAYERADDR }) => PAYERADDR === address);

/** Short addresses are already taken. */
const isTaken = (phone: Phone, address: string) =>
  address.split('@')[0].length < 4 || addressOf(phone, address) !== undefined;

/** The customer's accounts and profile in UPI. */
export const services: Services = {
  UPIGetAccPvdList: opened(listUpiBanks, () => done({ ResponseMessage: 'Success', Response: bankList })),
  UPIReqListAccount: opened(listAccountsAtBank, ({ ACCOUNT_IFSC }, phone) => {
    const Account = accountsIn(phone, ACCOUNT_IFSC).map((account) => described(account, ACCOUNT_IFSC));
    return done({ Response: { 'ns2:RespListAccount': { AccountList: { Account } } } });
  }),
  UPICheckPspAvailability: opened(checkUpiId, ({ PayerAddr }, phone) =>
    isTaken(phone, PayerAddr) ? refused('This UPI ID is taken.') : done(),
  ),
  UPIAddBank: opened(linkAccount, (request, phone) => {
    const { PayerAddr, ACCOUNT_IFSC, ACCOUNT_ACNUM } = request;
    const account = accountsIn(phone, ACCOUNT_IFSC).find(({ number }) => number === ACCOUNT_ACNUM);
    // The app can only choose from the accounts it was given, so another number is a mistake in
    // the request and throws instead of being refused.
    if (!account) throw new Error(`${ACCOUNT_IFSC} has no account ${ACCOUNT_ACNUM}`);
    const { '@maskedAccnumber': MaskedAccNo, '@accType': ACCOUNT_ACTYPE } = described(account, ACCOUNT_IFSC);
    // The assertion holds because accountsIn has found an account, which it can do for MAVR and
    // SAGA only, and both are in bankList.
    const PspName = bankList.find(({ IFSC }) => bankOf(IFSC) === bankOf(ACCOUNT_IFSC))!.IIN;
    agree<object>(request, { MaskedAccNo, ACCOUNT_ACTYPE, PspName });
    // Checked again because UPICheckPspAvailability reserves nothing. "abc@sagar" counts as taken
    // with its three letters, while "abcd@sagar" is free unless the customer has linked it.
    if (isTaken(phone, PayerAddr)) return refused('This UPI ID is taken. Please choose another one.');
    upiOf(phone).accounts.push(link(phone, bankOf(ACCOUNT_IFSC), PayerAddr, ACCOUNT_ACNUM, ''));
    return done();
  }),
  UPIRemoveBank: opened(unlinkAccount, ({ PayerAddr }, phone) => {
    const upi = upiOf(phone);
    // Must run before the next line, which takes the account out of the list. The history needs
    // removed accounts to tell that the customer was the payer of an old payment.
    upi.removed.push(...upi.accounts.filter(({ PAYERADDR }) => PAYERADDR === PayerAddr));
    upi.accounts = upi.accounts.filter(({ PAYERADDR }) => PAYERADDR !== PayerAddr);
    return done();
  }),
  UPIAccountSync: opened(synchroniseAccount, (request, phone) => {
    const { pin, ACCOUNT_ACNUM: AccountNo, ACCOUNT_IFSC } = linkedAccount(phone, request.Payeraddr);
    agree<object>(request, { AccountNo, ACCOUNT_IFSC, Linkvalue: phone.customer.mobile });
    // An account counts as synchronised only once a PIN has been set for it.
    return pin ? done() : refused('This account has no UPI PIN yet.');
  }),
  UPIActivationFIR: answers(allowRemittances, ({ UPIActivationFIRReq: { Payeraddr, Consent } }, phone) => {
    const account = addressOf(phone, Payeraddr);
    // Sending the consent that is already stored means that the app shows an outdated state, so it
    // throws.
    if (account?.FIRConsent === Consent) throw new Error(`Remittances are at "${Consent}" already`);
    if (account) account.FIRConsent = Consent;
    return account ? done() : refused('This account is not linked.');
  }),
  UPILanguageList: answers(listVideos, () => ({
    statusCode: '0',
    response: ['English', 'Hindi', 'Tamil'].map((Languages) => ({
      Languages,
      Languages_URL: `https://videos.example/upi/${Languages.toLowerCase()}`,
    })),
  })),
  UPIGetProfileInfo: opened(fetchProfile, (_request, phone) => done({ Response: [upiOf(phone).profile] })),
  UPIEditProfile: opened(saveProfile, (profile, phone) => {
    // The app sends "NA" for a field left blank, and it is stored as an empty text. Name and
    // mobile number are taken as they come.
    const plain = (text: string) => (text === 'NA' ? '' : text);
    // Replaces the whole profile, so nothing of the old one survives.
    upiOf(phone).profile = {
      ImageByte: plain(profile.PROFILEPHOTO),
      NAME: profile.NAME,
      MOBILENO: profile.MOBILE,
      GENDER: plain(profile.GENDER),
      EMAIL_ID: plain(profile.MAILID),
      ADDRESS: plain(profile.ADDRESS),
      AADHAR: plain(profile.AADHAR),
      STATE: plain(profile.STATE),
      CITY: plain(profile.CITY),
    };
    return done();
  }),
};
