import {
  type AccountRecord,
  type CustomerRecord,
  fetchBalance,
  fetchCustomerRecord,
  fetchFinancialYears,
  fetchPayingRelations,
  fetchSwitches,
} from '../../../src/bank/accounts.ts';
import type { Enveloped } from '../../../src/bank/envelope.ts';
import { fetchLimits } from '../../../src/bank/funds.ts';
import { fetchImpsBanks, holderOf as holder } from '../../../src/bank/payees.ts';
import { plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { financialYear } from '../days.ts';
import type { Account } from '../ledger.ts';
import { withCommas } from '../olderForms.ts';
import type { Phone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { holderOf } from './payees.ts';
import { dailyLimit } from './transferLimits.ts';

function accountRecord({ kind, number, product, balance, currency }: Account): AccountRecord {
  // A cheque that was paid in isn't cleared yet.
  const uncleared = kind === 'CA' ? 20_00 : 0;
  return {
    Flg: kind,
    Accountno: number,
    BalAvailable: plainAmount(balance),
    CurrencyCode: currency,
    NetWithdrawablebalance: withCommas(plainAmount(Math.max(balance - uncleared, 0))),
    DebitEnabled: kind === 'SB' || kind === 'CA' ? 'Y' : 'N',
    RelationType: 'SOW',
    // Unlike the kind, so that services notice which of the two they get.
    ProductCode: number.slice(5, 8),
    Productname: product,
    ...(Number(number.slice(-1)) % 2 === 0 ? bengaluru : mysuru),
  };
}

const bengaluru = { IFSC_CODE: 'MAVR0000123', BRANCH_DET: 'Bengaluru, MG Road', BRN_CODE: '123' };
const mysuru = { IFSC_CODE: 'MAVR0000456', BRANCH_DET: 'Mysuru, Devaraja Market', BRN_CODE: '456' };

export function accountRecords({ ledger }: Phone): AccountRecord[] {
  return ledger.map(accountRecord);
}

/** The customer with all accounts, as the login and every later refresh have them. */
export function customerRecord(phone: Phone): Enveloped<CustomerRecord> {
  const { customer } = phone;
  return {
    OMBRINMOBRES: {
      Response: {
        CUSTOMERDET: {
          CUSTOMERID: customer.custId,
          NAM_CUST_SHRT: customer.name,
          MOBILENUMBER: customer.mobile,
          DailingCode: '91',
          EMAILID: customer.email,
          DELIVERYMODE: customer.otpMode,
          PAN_NUMBER: customer.pan,
          AADHAARNUMBER: customer.aadhaar,
          KYC_COMPLIANT: 'Y',
          CUST_TYPE: 'I',
          DAT_BIRTH_CUST: customer.born,
          REKYC: customer.owesKyc ? 'Y' : 'N',
        },
        AccountDet: accountRecords(phone),
      },
    },
  };
}

/** A balance as payment networks write it: with a sign of its own, and twelve digits. */
export const balanceRecord = (balance: number): string =>
  `1001356${balance < 0 ? 'D' : 'C'}${String(Math.abs(balance)).padStart(12, '0')}`;

/** The payment switch: its numbered elements, with the balance among the additional amounts. */
const enquireBalance = answers(fetchBalance, ({ Message_Req: request }, { ledger }) => {
  const account = ledger.find(({ number }) => number === request['2']);
  return { Message_Res: account ? { 39: '00', 54: balanceRecord(account.balance) } : { 39: '14' } };
});

/** The most that the customer may send at once, in rupees, if it isn't as much as with the others. */
const most: Record<string, string> = {
  OWN: '450000',
  WITHIN: '300000',
  NEFT: '400000',
  RTGS: '480000',
  QUICK_WITHIN: '50000',
  QUICK_MMID: '10000',
  QUICK_IFSC: '25000',
  QUICK_NEFT: '30000',
  QUICK_RTGS: '460000',
};

/** What the customer may send with a kind of transfer. */
export function limitsOf(phone: Phone, type: string) {
  return {
    MAX_LIMIT_PER_TXN: most[type] ?? '200000',
    PER_DAY_LIMIT: dailyLimit(phone, type),
    MIN_LIMIT_PER_TXN: '1',
  };
}

/** Nothing is switched off. */
export const switches = [
  { PARAM_NAME: 'STMT_DAYS', PARAM_VALUE: '180', MESSAGE: '' },
  { PARAM_NAME: 'STMT_YEAR', PARAM_VALUE: '2020', MESSAGE: '' },
];

export const searchable: Searchable[] = [
  {
    name: 'Balance and statement',
    action: 'Accounts',
    words: 'balance, money, passbook, mini statement, transactions, account number, ifsc',
  },
  {
    name: 'Move an account to another branch',
    action: 'BranchPorting_Request',
    words: 'branch porting, change branch, transfer account',
  },
];

export const services: Services = {
  Customer360: answers(fetchCustomerRecord, (_request, phone) => customerRecord(phone)),
  BalanceEnquiry: enquireBalance,
  RelationTypeVal_Query: answers(fetchPayingRelations, () => ({
    tbMbRelationtype: [{ relationtype: 'SOW' }, { relationtype: 'JAF' }],
  })),
  FetchFTLimit: answers(fetchLimits, ({ TRANSACTIONTYPE, BenefNameSearch: payee }, phone) => {
    const limits = limitsOf(phone, TRANSACTIONTYPE);
    return payee ? [limits, { BenfNameSearchRes: holderOf(payee.BenAccountNo) }] : [limits];
  }),
  BenfNameSearchCustomImpl: answers(holder, ({ BenefNameSearch: { BenAccountNo, BenMobNo } }) =>
    holderOf(BenAccountNo ?? BenMobNo),
  ),
  FetchIMPSBankName: answers(fetchImpsBanks, () => ({
    IMPSBankName: [
      { NBIN: '9123000', BANK_NAM: 'Sagar Bank' },
      { NBIN: '9456000', BANK_NAM: 'Nila Gramin Bank' },
    ],
  })),
  FetchFinancialYear: answers(fetchFinancialYears, () => ({
    FinancialYearDetails: [0, 1, 2].map(financialYear),
  })),
  FetchQZRBlockOutParam: answers(fetchSwitches, () => switches),
};
