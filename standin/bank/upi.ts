import { randomInt } from 'node:crypto';
import type { RecentPayee } from '../../src/bank/contacts.ts';
import type { LinkedAccount } from '../../src/bank/upiAccounts.ts';
import type { UpiQuery } from '../../src/bank/upiHistory.ts';
import type { UpiPayee } from '../../src/bank/upiPayees.ts';
import { type Account, findAccount, openAccount } from './ledger.ts';
import { type Phone, perPhone } from './phone.ts';

interface UpiAccount extends LinkedAccount {
  /** As the customer types it. */
  pin: string;
}

/** A payment or a request for money, by the customer or by others. */
export interface UpiTransaction {
  id: string;
  /** What both banks know it by. */
  reference: string;
  date: Date;
  kind: 'PAY' | 'COLLECT';
  payer: string;
  payee: string;
  /** The other person's name. */
  name: string;
  /** In rupees: "250.00". */
  amount: string;
  remarks: string;
  status: 'Success' | 'Pending' | 'Failed' | 'Declined';
}

export const banks = { MAVR: 'Mavro Bank', SAGA: 'Sagar Bank' };

/** Makes an account payable at an address. */
export function link(
  phone: Phone,
  bank: keyof typeof banks,
  address: string,
  number: string,
  pin: string,
): UpiAccount {
  return {
    PAYERADDR: address,
    PAYERNAME: phone.customer.name,
    BANKNAME: banks[bank],
    MASKEDACCNO: `XXXXXXXX${number.slice(-4)}`,
    ACCOUNT_IFSC: `${bank}0000123`,
    ACCOUNT_ACNUM: number,
    MOBILE_MOBNUM: phone.customer.mobile,
    BANKIMAGECODE: bank,
    BANKLOGO: '',
    MBEBA: pin ? 'Y' : 'N',
    DTYPE: 'PIN',
    DLENGTH: '6',
    OTPDTYPE: 'SMS',
    OTPDLENGTH: '6',
    ATMDTYPE: 'PIN',
    ATMDLENGTH: '4',
    FIRConsent: 'N',
    pin,
  };
}

const day = 86_400_000;

function earlier(days: number, fields: Partial<UpiTransaction>): UpiTransaction {
  const id = newReference();
  const reference = newReference();
  const date = new Date(Date.now() - days * day);
  const usual = { kind: 'PAY', payer: 'asha@qzr', remarks: 'UPI', status: 'Success' } as const;
  return { id, reference, date, payee: '', name: '', amount: '', ...usual, ...fields };
}

export const newReference = (): string => String(randomInt(10 ** 11, 10 ** 12));

const payee = (number: number, name: string, address: string, type = '1'): UpiPayee => ({
  BENIREFID: String(number),
  BENEFICIARYNAME: name,
  BENEFICIARYADDRESS: address,
  BENEFICIARYTYPE: type,
  STATUS: '0',
});

/** Everything that the bank's UPI server knows of a phone's customer. */
export const upiOf = perPhone((phone) => ({
  /** This phone may use UPI. Phones of registered customers can from the start. */
  isBound: true,
  accounts: [
    link(phone, 'MAVR', 'asha@qzr', '50100012345678', '123456'),
    link(phone, 'MAVR', 'asha.savings@qzr', '50100087654321', ''),
    link(phone, 'SAGA', 'asharao@qzr', '002101559001', '123456'),
  ],
  /** Their payments stay in the history. */
  removed: [] as ReturnType<typeof link>[],
  /** Accounts at other banks. */
  elsewhere: [openAccount('SB', '002101559001', 'Savings Account', 8400_00)],
  payees: [
    payee(1, 'Meera Nair', 'meera@sagar'),
    payee(2, 'Sagar Stores', 'sagarstores@sagar'),
    payee(3, 'Om Packaging', '771900456210@NILA0000087.ifsc.npci', '2'),
    { ...payee(4, 'Hari Menon', 'hari@nila'), STATUS: '1' },
  ],
  /** The latest first. */
  transactions: [
    earlier(0, { payee: 'sagarstores@sagar', name: 'Sagar Stores', amount: '240.00', remarks: 'Vegetables' }),
    earlier(4, {
      payer: 'meera@sagar',
      payee: 'asharao@qzr',
      name: 'Meera Nair',
      amount: '650.00',
      remarks: 'Tickets',
    }),
    earlier(8, {
      payee: 'ravi@nila',
      name: 'Ravi Menon',
      amount: '120.00',
      remarks: 'Tea',
      status: 'Failed',
    }),
  ],
  /** The people whom the customer has paid by mobile number, the latest first. */
  contacts: [{ PayeeMobileNo: '+91 98450 54321', ContactDisplayName: 'Meera N' }] as RecentPayee[],
  /** The names behind the addresses of scanned codes. */
  scanned: new Map<string, string>(),
  /** The address whose new UPI PIN the latest OTP is for. */
  newPinFor: '',
  /** Addresses that can't ask the customer for money. */
  blocked: [] as { PAYERADDR: string; PAYEEADDR: string }[],
  tickets: [] as UpiQuery[],
  profile: {
    ImageByte: '',
    NAME: phone.customer.name,
    MOBILENO: phone.customer.mobile,
    GENDER: 'Female',
    EMAIL_ID: phone.customer.email,
    ADDRESS: '14 Lake Road',
    AADHAR: '',
    STATE: 'Karnataka',
    CITY: 'Bengaluru',
  },
  /** Others ask the customer for money. */
  requests: [
    earlier(0, {
      kind: 'COLLECT',
      payer: 'asharao@qzr',
      payee: 'meera@sagar',
      name: 'Meera Nair',
      amount: '180.00',
      status: 'Pending',
    }),
    earlier(1, {
      kind: 'COLLECT',
      payee: 'prize@nila',
      name: 'Lucky Prize',
      amount: '999.00',
      status: 'Pending',
    }),
  ],
}));

/** A linked account. The app has no other address of the customer's. */
export function linkedAccount(phone: Phone, address: string): UpiAccount {
  const account = upiOf(phone).accounts.find(({ PAYERADDR }) => PAYERADDR === address);
  if (!account) throw new Error(`${address} isn't linked`);
  return account;
}

/** The ledger account behind a payment address of the customer's. */
export function accountBehind(phone: Phone, address: string): Account | undefined {
  const { accounts, elsewhere } = upiOf(phone);
  const linked = accounts.find(({ PAYERADDR }) => PAYERADDR === address);
  return linked && findAccount([...phone.ledger, ...elsewhere], linked.ACCOUNT_ACNUM);
}
