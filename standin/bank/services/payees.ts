/*
 * Keeps a list of payees per phone, and lets the app show, check, add and delete them. A new payee
 * goes through three steps: the check, the request for the activation time, and the authorised
 * addition, which compares the request with the times given before. The payee is then listed as
 * inactive until a timer activates them. Other code can also look up here who holds a number, and
 * which payee is behind an account.
 */
import type { BoardBiller } from '../../../src/bank/electricityBoard.ts';
import {
  type Activation,
  activationOf,
  addPayee,
  checkNewPayee,
  type HolderAnswer,
  listPayees,
  type PayeeRecord,
  removePayee,
} from '../../../src/bank/payees.ts';
import type { RequestOf } from '../../../src/bank/service.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, refuse, type Searchable, type Services } from '../service.ts';
import { forgetPayee } from './favourites.ts';

/**
 * Every phone starts with these payees. `nameOf` also searches this list and not the phone's own,
 * so a payee's name is still found after the customer has deleted them.
 */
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
    benacctype: '',
    payeephno: '9845067890',
    payeemmid: '9123456',
  },
  {
    bentype: 'M',
    status: 'Active',
    nickname: 'Tuition',
    payeename: 'Divya Pillai',
    benacctype: '',
    payeephno: '9847011223',
    // Added by bank, so this is the number of the bank.
    payeemmid: '9456000',
    bankname: 'Nila Gramin Bank',
  },
];

/**
 * The array is copied so that adding and deleting leave `known` as it is. The records in it are
 * shared, though, so changing a member of one would show on other phones too.
 */
const payees = perPhone((): (PayeeRecord | BoardBiller)[] => [...known]);

/** The contacts in the customer's phone. */
const contacts: Record<string, string> = {
  9845012345: 'Asha Rao',
  9845054321: 'Meera Nair',
  9880011122: 'Vikram Iyer',
  9880033344: 'Vikram Iyer',
};

/**
 * The last digit of a number picks one of these, so adding or reordering names changes who holds
 * which number.
 */
const strangers = ['Farah Khan', 'Joseph Mathew', 'Kavya Reddy', 'Imran Sheikh', 'Divya Pillai'];

/** The holder of an account or a mobile number: always the same person. */
export function nameOf(number: string): string {
  const payee = known.find(({ benaccno, payeephno }) => [benaccno, payeephno].includes(number));
  // The payees come first, then the contacts, and only then a stranger. A number that ends in 7
  // gets the third one, since 7 % 5 is 2.
  return payee?.payeename ?? contacts[number] ?? strangers[Number(number.slice(-1)) % strangers.length];
}

/** The customer's payee behind an account, by the IFSC if it is at another bank. */
export const payeeOf = (phone: Phone, account: string, ifsc = ''): PayeeRecord | undefined =>
  payees(phone).find(
    (payee): payee is PayeeRecord =>
      'benaccno' in payee && payee.benaccno === account && ('ifsc' in payee ? payee.ifsc : '') === ifsc,
  );

/**
 * Gives the name in two places, at the top and deep inside `benefNameSearchAPIRes`; both must stay
 * the same.
 */
export function holderOf(number = ''): HolderAnswer {
  const BeneficiaryName = nameOf(number);
  return {
    statusCode: '0',
    BeneficiaryName,
    AccTypeDesc: 'Savings',
    benefNameSearchAPIRes: { OMBRINMOBRES: { Response: { ResponseDesc: 'Success', BeneficiaryName } } },
  };
}

/** New payees can be paid after a while: here sooner than at a real bank. */
const wait = 60_000;

/** When a payee added now can be paid. */
const activation = perPhone((): Activation => ({}));

function add(request: RequestOf<typeof addPayee>, phone: Phone) {
  // Once `GetActivationTime` has answered, the request is also compared with the times from that
  // answer. Before that, `activation` is empty and adds nothing to compare.
  agree(request, { custid: phone.customer.custId, ...activation(phone) });
  const { bentype, nickname, payeename, benaccno, benacctype, ifsc, bankname, branchname } = request;
  const { payeephno, payeemmid } = request;
  const account = { benaccno, benacctype, ifsc, bankname, branchname };
  const added = { bentype, status: 'Inactive', nickname, payeename, ...account, payeephno, payeemmid };
  payees(phone).push(added);
  // The timer changes the very object that was pushed, so the list shows the payee as active after
  // 60,000 ms. Pushing a copy would leave them inactive. With `unref`, a waiting timer doesn't
  // keep the process running.
  setTimeout(() => {
    added.status = 'Active';
  }, wait).unref();
  // The minute in this text has to be changed together with `wait`.
  const sucessmessage = 'Payee will be activated in 1 minute';
  return { applnResponse: { status: 'success', statusCode: '0', sucessmessage } };
}

/** The bank's table has a column for every kind of payee. */
const columns = { benaccno: null, ifsc: null, bankname: null, payeephno: null, payeemmid: null };

export const searchable: Searchable[] = [
  { name: 'Your payees', action: 'ViewBeneficiary', words: 'list of payees, delete payee, add payee' },
];

export const services: Services = {
  FetchAllPayee: answers(listPayees, (_request, phone) => {
    // The empty columns come first, so a payee's own members win. Someone who is paid by mobile
    // number gets null for the `ifsc` that their record lacks.
    const list = payees(phone).map((payee) => ({ ...columns, ...payee }) as PayeeRecord);
    // An empty list is refused, not returned as such.
    return list.length > 0 ? { statusCode: '0', tbMbAllpayee: list } : refuse('VYL_FM_EX_038', 'No records');
  }),
  BenefValidation: answers(checkNewPayee, ({ BenefAdditionVal: asked }, { customer }) => {
    // The type of transfer must fit the kind of payee: W goes with WITHINQZR, and any other kind
    // with OTHERS.
    agree(asked, { custId: customer.custId, transtype: asked.bentype === 'W' ? 'WITHINQZR' : 'OTHERS' });
    return { response: 'success' };
  }),
  GetActivationTime: answers(activationOf, (_request, phone) => {
    // Both times are milliseconds since 1970, written as strings, and lie `wait` apart.
    const [logtime, activationtime] = [Date.now(), Date.now() + wait].map(String);
    // This writes into the phone's stored object and returns it, so `add` later compares with
    // exactly what the app was told. Asking again replaces the earlier times.
    return Object.assign(activation(phone), { logtime, activationtime, cutoff: '1' });
  }),
  AddPayeeThreefactorAuth: authorised(addPayee, add),
  Beneficiary_New({ tbMbAllpayee: payee }: { tbMbAllpayee: BoardBiller }, phone) {
    // A nickname may be used again for another kind of payee, but not within the same kind.
    const isTaken = payees(phone).some(
      ({ nickname, bentype }) => nickname === payee.nickname && bentype === payee.bentype,
    );
    // `refuse` has to leave the handler here, or the second payee of that name would be added all
    // the same.
    if (isTaken) refuse('VYL-DB', 'Database exception.');
    payees(phone).push(payee);
    return {};
  },
  'Beneficiary_Delete beneType': answers(removePayee, ({ tbMbAllpayee: asked }, phone) =>
    remove(
      phone,
      (payee) =>
        payee.nickname === asked.nickname &&
        payee.bentype === asked.beneType &&
        addressOf(payee) === asked.accntormmid,
    ),
  ),
  'Beneficiary_Delete bentype': ({ tbMbAllpayee: asked }, phone) =>
    remove(phone, ({ nickname, bentype }) => nickname === asked.nickname && bentype === asked.bentype),
};

/** What identifies a payee: an account, an MMID or, if they were added by bank, the name of that bank. */
const addressOf = ({
  benaccno,
  bankname,
  payeemmid,
}: Pick<PayeeRecord, 'benaccno' | 'bankname' | 'payeemmid'>) => benaccno || bankname || payeemmid;

/**
 * Deletes the first payee that the given test accepts, and no further ones. The two services that
 * delete differ only in their tests: one also compares the account, bank or MMID, while the other
 * goes by nickname and kind.
 */
function remove(phone: Phone, isMeant: (payee: PayeeRecord | BoardBiller) => boolean) {
  const list = payees(phone);
  const place = list.findIndex(isMeant);
  // Without a match, the list and the favourites stay as they are.
  if (place < 0) return { statusCode: '1' };
  // `splice` changes the phone's list in place and returns what it took out, whose account number
  // the favourites need next.
  const [{ benaccno }] = list.splice(place, 1);
  forgetPayee(phone, benaccno);
  return { statusCode: '0' };
}
