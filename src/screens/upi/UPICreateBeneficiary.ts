/*
 * Adds a payee, given by UPI ID or by account number and IFSC. The flow builds up a NewPayee:
 * readForm checks the entries and sets the type, findName adds the registered name for a UPI ID,
 * the customer confirms the rows, and save sends the result to the bank. Type '1' means a UPI ID
 * and '2' an account, both here and in payeeForm.
 */
import { savePayee } from '../../bank/upiPayees.ts';
import { clearFields, fillField } from '../../kit/field/values.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { readFields, showFault } from '../../kit/rules/rules.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { tell } from '../../shell/question.ts';
import { accountRules, findIfsc } from './shared/accountFields.ts';
import { linkedAccounts } from './shared/accounts.ts';
import { changeUpi } from './shared/call.ts';
import { addressRules } from './shared/fields.ts';
import { findPayee } from './shared/lookups.ts';
import type { PayeeType } from './shared/payees.ts';
import { payeeForm } from './shared/screens.ts';

/**
 * Complete only for type '2'. For type '1' the steps set no number or ifsc, and name is missing
 * until findName has run, so check the type before using them.
 */
interface NewPayee {
  nickname: string;
  type: PayeeType;
  address: string;
  name: string;
  number: string;
  ifsc: string;
}

export const { proceed, leave, backPressed } = orderFlow<NewPayee>({
  steps: ['form', readForm, findName, 'confirm', save],
  rows: ({ nickname, type, address, name, number, ifsc }) =>
    type === '1'
      ? [
          ['Nickname', nickname],
          ['UPI ID', address],
          ['Name', name],
        ]
      : [
          ['Nickname', nickname],
          ['Account number', number],
          ['IFSC', ifsc],
        ],
});

export function UPICreateBeneficiary_Shown(): void {
  // Any other value leaves the UPI ID tab in front, as the page lays it out.
  if (payeeForm.given() === '2') showTab('accountTab');
}

const fields: ElementId[] = ['nickname', 'address', 'accountNumber', 'accountNumberAgain', 'ifsc'];

export function emptyForms(): void {
  clearFields(...fields);
}

export async function searchIfsc(): Promise<void> {
  await findIfsc();
}

/** The tab that the customer hasn't selected is hidden, and so left out. */
function readForm(): Partial<NewPayee> | undefined {
  const typed = readFields({
    nickname: [
      'nickname',
      [Boolean, 'Please enter the nick name.'],
      [QzrPattern.alphaNumeric, 'Please enter the valid nick name.'],
    ],
    address: [
      'address',
      [Boolean, 'Please enter Virtual ID.'],
      ...addressRules('Please enter valid Virtual ID.'),
    ],
    number: ['accountNumber', ...accountRules.accountNumber],
    again: [
      'accountNumberAgain',
      [(text) => text === typedIn('accountNumber'), 'This is not the account number above.'],
    ],
    ifsc: ['ifsc', ...accountRules.ifsc],
  });
  if (!typed) return undefined;
  const { nickname, address, number, ifsc } = typed;
  // The address field lies in the UPI ID tab, so a filled address decides the type.
  if (address) return { type: '1', nickname, address };
  return { type: '2', nickname, number, ifsc, name: nickname, address: `${number}@${ifsc}.ifsc.npci` };
}

/** Finds the payee's name. If the address is wrong, the customer must type it again. */
async function findName({ type, address, nickname }: NewPayee): Promise<Partial<NewPayee> | boolean> {
  if (type === '2') return true;
  const accounts = await linkedAccounts();
  // A missing list ends the step without a further message, while an empty one is explained to the
  // customer. Past both checks accounts[0] exists, which the lookup needs as its payer.
  if (!accounts) return false;
  if (accounts.length === 0) {
    await tell('PLQ-ERROR-001', 'Please add VPA in order to add Payee.');
    return false;
  }
  const rejected = () => {
    fillField('address');
    showFault('address', 'Please enter valid Virtual ID.');
  };
  const found = await findPayee(address, {
    payer: accounts[0],
    name: nickname,
    rejected,
  });
  // This name, not the nickname, is what the customer confirms and save sends.
  return found ? { name: found['@maskName'] } : false;
}

async function save({ name, address, type }: NewPayee): Promise<'leave' | false> {
  const fields = {
    BeneficiaryName: name,
    BeneficiaryAddr: address,
    BeneficiaryType: type,
    PayerMobileNo: Qzr.custDetails.mobNo,
  };
  // Handed back before the bank is asked, so payeeForm has the type even if saving fails.
  payeeForm.handBack(type);
  const done = 'Payee added successfully! ';
  // Only a successful change leaves the flow.
  return (await changeUpi(savePayee, fields, { seenIn: ['your payees', leave], done })) ? 'leave' : false;
}
