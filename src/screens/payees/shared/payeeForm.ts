import type { ImpsBank, NewPayee } from '../../../bank/payees.ts';
import { fillChosen, fillField } from '../../../kit/field/values.ts';
import { checkField, type FormField, type Rule, readFields, showFault } from '../../../kit/rules/rules.ts';
import { typedIn } from '../../../runtime/page/text.ts';
import { chosenRecord } from '../../../shell/chosenRecord.ts';
import { impsBanks } from '../../../shell/payments/impsBanks.ts';
import { knownPayees } from './payees.ts';
import type { PaidPayee, PayeeKind } from './screens.ts';

/** The fields of a form, by the members of the payee that they fill. `again` repeats the account number. */
export type PayeeFields = { [Member in keyof NewPayee | 'again']?: FormField };

const isSame = (one: unknown, other: string) => String(one ?? '').toLowerCase() === other.toLowerCase();

const isNewName = (typed: string) => !knownPayees().some(({ nickname }) => isSame(nickname, typed));

/** Two banks may have accounts with the same number. */
const isNewAccount = (kind: 'W' | 'O') => (typed: string) =>
  !knownPayees().some(
    ({ bentype, benaccno, ifsc }) =>
      bentype === kind &&
      isSame(benaccno, typed) &&
      (kind === 'W' || !ifsc || isSame(ifsc, typedIn('ifscCode'))),
  );

/** An MMID or a bank identifies an account only together with a mobile number. */
function isNewMobile(): boolean {
  const mobile = typedIn('MobileNo_m');
  const mmid = typedMmid();
  return !knownPayees().some(
    ({ payeemmid, payeephno }) => isSame(payeemmid, mmid) && isSame(payeephno, mobile),
  );
}

export const payeeName = (suffix: string): FormField => [
  `Name_${suffix}`,
  [Boolean, 'Please enter Payee name'],
  [QzrPattern.alphaNumeric, 'Please enter a valid Payee name'],
];

const names = (suffix: string): PayeeFields => ({
  payeename: payeeName(suffix),
  nickname: [
    `NikName_${suffix}`,
    [Boolean, 'Please enter Payee nickname'],
    [QzrPattern.alphaNumeric, 'Please enter a valid Payee nickname'],
    [isNewName, 'You already have a payee with this nickname'],
  ],
});

const account = (suffix: 'w' | 'o', kind: 'W' | 'O'): PayeeFields => ({
  benaccno: [
    `AccNo_${suffix}`,
    [Boolean, 'Please enter account number'],
    [QzrPattern.alphaNumericNoSpace, 'Please enter Valid account number'],
    [isNewAccount(kind), 'You already have a payee with this account number'],
  ],
  again: [
    `AccNoConf_${suffix}`,
    [(typed) => typed === typedIn(`AccNo_${suffix}`), 'The account numbers do not match'],
  ],
  benacctype: [`Benef_${suffix}`],
});

const mmidRules: Rule[] = [
  [QzrPattern.number, 'Please enter valid Payee MMID'],
  [(typed) => typed.length === 7, 'Please enter a valid 7 digit Payee MMID'],
];

/** The mobile number, with an MMID or a bank, which may have further rules. */
export const mobileFields = (...further: Rule[]): PayeeFields => ({
  payeephno: ['MobileNo_m', [QzrPattern.phone, 'Please enter valid mobile number']],
  ...(isByBank()
    ? { bankname: ['bankMMID', [() => typedMmid() !== '', 'Please Select Bank Name.'], ...further] }
    : { payeemmid: ['benificiaryNumber_m', ...mmidRules, ...further] }),
});

const ifsc: FormField = [
  'ifscCode',
  [Boolean, 'Please enter IFSC Code'],
  [QzrPattern.ifsc, 'Please enter a valid IFSC Code'],
];

export type PayeeForms = Record<PayeeKind, () => PayeeFields>;

const formsOfNew: PayeeForms = {
  W: () => ({ ...names('w'), ...account('w', 'W') }),
  O: () => ({ ...names('o'), ...account('o', 'O'), ifsc }),
  M: () => {
    const address = isByBank() ? 'mobile number and bank' : 'MMID';
    const isNew: Rule = [isNewMobile, `You already have a payee with this ${address}`];
    return { ...names('m'), ...mobileFields(isNew) };
  },
};

/** A payee by mobile number may be found by their bank instead of an MMID. */
export function isByBank(): boolean {
  return typedIn('IFSCOption') === 'Nbin';
}

/** The MMID, or the number of the payee's bank instead. */
export function typedMmid(): string {
  if (!isByBank()) return typedIn('benificiaryNumber_m');
  return (typedIn('bankMMID') && chosenRecord<ImpsBank>('bankMMID')?.NBIN) || '';
}

/** The payee in the form; undefined after telling the customer what is wrong. */
export function readPayee(bentype: PayeeKind, forms = formsOfNew): NewPayee | undefined {
  const typed = readFields(forms[bentype]() as Record<string, FormField>);
  if (!typed) return undefined;
  const { again, ...payee } = typed;
  return { bentype, nickname: '', ...payee, ...(bentype === 'M' && { payeemmid: typedMmid() }) };
}

/** Says at once that the repeated account number differs, with the text of the form's own rules. */
export const accountComparison =
  (forms = formsOfNew) =>
  ({ id }: HTMLInputElement): void => {
    // On a page that makes way for another one, the field has a different id.
    const [, ...rules] = [forms.W().again, forms.O().again].find((field) => field?.[0] === id) ?? [];
    if (rules.length > 0 && typedIn(id.replace('Conf', ''))) checkField(id, ...rules);
  };

/** Every kind starts with an empty form. */
export function emptyForm(): void {
  const fields = document.querySelectorAll<HTMLInputElement | HTMLSelectElement>(
    '[data-view=form] input, [data-view=form] select',
  );
  for (const field of fields) {
    if (field instanceof HTMLSelectElement) field.selectedIndex = 0;
    else if (field.type === 'radio') field.checked = field.defaultChecked;
    else field.value = '';
    showFault(field.id);
  }
  setLocked(false);
}

/** Fields that have the same content as a quick transfer. */
const transferred: Record<ElementId, keyof PaidPayee> = {
  Name_w: 'payeeName',
  AccNo_w: 'ToAccNo',
  AccNoConf_w: 'ToAccNo',
  Benef_w: 'ToAccType',
  Name_o: 'payeeName',
  AccNo_o: 'ToAccNo',
  AccNoConf_o: 'ToAccNo',
  ifscCode: 'ifsc',
  Benef_o: 'ToAccType',
  Name_m: 'payeeName',
  MobileNo_m: 'payeemobileno',
  benificiaryNumber_m: 'payeemmid',
};

/** Whether the account must stay as it is. */
function setLocked(isLocked: boolean): void {
  for (const id of ['Benef_w', 'Benef_o', 'findIfsc'] as const) document.getElementById(id)!.inert = isLocked;
}

/** Fills in the payee that the customer has just paid. */
export function fillIn(paid: PaidPayee): void {
  for (const [id, member] of Object.entries(transferred)) {
    const field = document.getElementById(id) as HTMLInputElement;
    field.value = paid[member] || field.value;
  }
  setLocked(true);
  const bank = impsBanks()?.find(({ NBIN }) => NBIN === paid.payeeBankNbin);
  if (!bank) return;
  document.querySelector<HTMLInputElement>('[name=IFSCOption][value=Nbin]')!.click();
  fillField('MobileNo_m', paid.payeemobileno);
  fillChosen('bankMMID', bank.BANK_NAM, bank);
}
