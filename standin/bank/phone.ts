import { hundredths } from '../../src/shell/amounts/moneySums.ts';
import type { KeptPin } from './checkPin.ts';
import { otherCustomers } from './customers.ts';
import { withPast } from './history.ts';
import { type Ledger, openAccount } from './ledger.ts';

/** The customer to whom a new phone belongs until another one logs in. */
const demo = {
  customer: {
    /** What the customer logs in with. */
    id: '10234567',
    /** The number of the customer's record. */
    custId: '',
    name: 'Asha Rao',
    mobile: '9845012345',
    email: 'asha.rao@example.com',
    born: '14-08-1988',
    /** How the customer gets one-time passwords: "OTP-SMS" or "OTP-EMAIL". */
    otpMode: 'OTP-SMS',
    communicationAddress: '12 MG Road, Bengaluru 560001',
    permanentAddress: '4 Temple Street, Mysuru 570001',
    /** Empty when the bank doesn't have them. */
    pan: process.env.MAVRO_DEMO_PAN ?? 'ABCPR1234F',
    aadhaar: process.env.MAVRO_DEMO_AADHAAR ?? '234567890124',
    /** "DUE" if the customer may renew their KYC, "MANDATORY" if they can do nothing else before. */
    owesKyc: process.env.MAVRO_DEMO_REKYC ?? '',
    /** "Y" until the customer has agreed to the rules for safe payments. */
    owesConsent: process.env.MAVRO_DEMO_CONSENT ?? 'N',
    /** How the customer comes to mobile banking: "NEW", "MIG", "ATM", "BRN", "MOB" or "MOB_NEW". */
    type: process.env.MAVRO_DEMO_TYPE ?? 'NEW',
  },
  loginPin: process.env.MAVRO_DEMO_PIN ?? '135790',
  mpin: process.env.MAVRO_DEMO_MPIN ?? '2468',
  /** "loginPin" or "mpin", or both: the PINs that have expired. */
  expired: (process.env.MAVRO_DEMO_EXPIRED ?? '').split(','),
  /**
   * What the bank reminds the customer of after a login: "register", "loginPin", "mpin", "videoKyc", "email". A KYC
   * that is due adds its own reminder.
   */
  reminders: (process.env.MAVRO_DEMO_REMINDERS ?? '').split(','),
  /** For internet banking. */
  password: process.env.MAVRO_DEMO_PASSWORD ?? 'Monsoon88',
  accounts: [
    ['SB', '50100012345678', 'Savings Account', hundredths(process.env.MAVRO_DEMO_BALANCE ?? '1000')],
    ['SB', '50100087654321', 'Savings Account', 500_50],
    ['CA', '50200011223344', 'Current Account', 200_00],
    ['RD', '50300055667788/1', 'Recurring Deposit', 6000_00],
    ['TD', '50400099887766/1', 'Fixed Deposit', 25000_00],
    ['LN', '50500044332211', 'Home Loan', 350000_00],
  ] as Parameters<typeof openAccount>[],
};

/** What the bank knows of one phone and its customer. Lasts as long as the process. */
export interface Phone {
  id: string;
  customer: typeof demo.customer;
  loginPin: KeptPin;
  mpin: KeptPin;
  reminders: Set<string>;
  password: string;
  ledger: Ledger;
  /** The service that has moved money since the app last asked for the balances. */
  movedMoney: string;
  sessionId: string;
  /** Goes out with each reply, and comes back with the next request that waits for its answer. */
  requestKey: string;
  isLoggedIn: boolean;
  lastLogin: Date;
  lastFailedLogin: Date;
  /** Text messages to the phone that leave with the next reply. */
  sms: string[];
}

const hoursAgo = (hours: number) => new Date(Date.now() - hours * 3_600_000);

export function newPhone(id: string, customerId = demo.customer.id): Phone {
  const { customer, accounts = demo.accounts } = otherCustomers[customerId] ?? {};
  return {
    id,
    customer: {
      ...demo.customer,
      ...customer,
      id: customerId,
      // Unlike the ID, so that services notice which of the two they get.
      custId: [...customerId].reverse().join(''),
    },
    loginPin: { pin: demo.loginPin, failures: 0, expired: demo.expired.includes('loginPin') },
    mpin: { pin: demo.mpin, failures: 0, expired: demo.expired.includes('mpin') },
    reminders: new Set(demo.reminders),
    password: demo.password,
    ledger: withPast(accounts.map((account) => openAccount(...account))),
    movedMoney: '',
    sessionId: '',
    requestKey: '',
    isLoggedIn: false,
    // Always on another day: after an earlier login today, the app reminds the customer of less.
    lastLogin: hoursAgo(26),
    lastFailedLogin: hoursAgo(200),
    sms: [],
  };
}

/** What the app calls the customer: until the login, it knows only the ID they log in with. */
export const customerOf = ({ customer, isLoggedIn }: Phone): string =>
  isLoggedIn ? customer.custId : customer.id;

/** Gives a service a state of its own for each phone: `const payees = perPhone(() => [] as Payee[])`. */
export function perPhone<State>(start: (phone: Phone) => State): (phone: Phone) => State {
  const states = new WeakMap<Phone, State>();
  return (phone) => {
    if (!states.has(phone)) states.set(phone, start(phone));
    return states.get(phone) as State;
  };
}
