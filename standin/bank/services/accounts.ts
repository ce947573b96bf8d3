import type { AccountRecord } from '../../../src/shell/accounts/record';
import { plainAmount } from '../../../src/shell/money';
import type { Account } from '../ledger';
import type { Phone } from '../phone';
import type { Services } from '../service';

function accountRecord({ kind, number, product, balance }: Account): AccountRecord {
  return {
    Flg: kind,
    Accountno: number,
    BalAvailable: plainAmount(balance),
    CurrencyCode: 'INR',
    NetWithdrawablebalance: plainAmount(balance),
    DebitEnabled: kind === 'SB' || kind === 'CA' ? 'Y' : 'N',
    RelationType: 'SOW',
    ProductCode: kind,
    Productname: product,
    IFSC_CODE: 'MAVR0000123',
    BRANCH_DET: 'Bengaluru, MG Road',
    BRN_CODE: '123',
  };
}

/** The customer with all accounts, as the login and every later refresh have them. */
export function customerRecord({ customer, ledger }: Phone): object {
  return {
    OMBRINMOBRES: {
      Response: {
        CUSTOMERDET: {
          CUSTOMERID: customer.id,
          NAM_CUST_SHRT: customer.name,
          MOBILENUMBER: customer.mobile,
          DailingCode: '91',
          EMAILID: customer.email,
          DELIVERYMODE: 'SMS',
          PAN_NUMBER: 'ABCPR1234F',
          AADHAARNUMBER: '',
          KYC_COMPLIANT: 'Y',
          CUST_TYPE: 'I',
          DAT_BIRTH_CUST: customer.born,
          REKYC: 'N',
        },
        AccountDet: ledger.map(accountRecord),
      },
    },
  };
}

export const accountServices: Services = {
  Customer360: (_request, phone) => customerRecord(phone),
};
