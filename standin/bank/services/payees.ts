import type { PayeeRecord } from '../../../src/screens/payees/shared/payees';
import { perPhone } from '../phone';
import { refuse, type Services } from '../service';

const known: PayeeRecord[] = [
  {
    bentype: 'W',
    status: 'Active',
    nickname: 'Ravi',
    payeename: 'Ravi Menon',
    benaccno: '50100033445566',
    benacctype: 'SB',
  },
  {
    bentype: 'W',
    status: 'Inactive',
    nickname: 'Dance class',
    payeename: 'Lakshmi Iyer',
    benaccno: '50100077889900',
    benacctype: 'SB',
  },
  {
    bentype: 'O',
    status: 'Active',
    nickname: 'Rent',
    payeename: 'Meera Nair',
    benaccno: '002101557832',
    benacctype: 'SB',
    ifsc: 'SAGA0000214',
    bankname: 'Sagar Bank',
    branchname: 'Kochi, Marine Drive',
  },
  {
    bentype: 'O',
    status: 'Active',
    nickname: 'Om Packaging',
    payeename: 'Om Packaging Private Limited',
    benaccno: '771900456210',
    benacctype: 'CA',
    ifsc: 'NILA0000087',
    bankname: 'Nila Gramin Bank',
    branchname: 'Thrissur, Round West',
  },
  {
    bentype: 'M',
    status: 'Active',
    nickname: 'Arjun',
    payeename: 'Arjun Rao',
    payeephno: '9845067890',
    payeemmid: '9123456',
  },
];

const payees = perPhone(() => [...known]);

const strangers = ['Farah Khan', 'Joseph Mathew', 'Kavya Reddy', 'Imran Sheikh', 'Divya Pillai'];

/** Whose account or mobile number it is: always the same person. */
export function holderOf(number = ''): object {
  const payee = known.find(({ benaccno, payeephno }) => [benaccno, payeephno].includes(number));
  return {
    status: 'success',
    statusCode: '0',
    BeneficiaryName: payee?.payeename ?? strangers[Number(number.slice(-1)) % strangers.length],
    AccTypeDesc: 'Savings',
  };
}

export const payeeServices: Services = {
  FetchAllPayee: (_request, phone) =>
    payees(phone).length > 0
      ? { statusCode: '0', tbMbAllpayee: payees(phone) }
      : refuse('VYL_FM_EX_038', 'No records'),
};
