/*
 * Connects the payee fields to the pickers and to the search for the account's holder. Typing,
 * picking an IFSC and picking a bank all lead to the same search, which drops the previous holder
 * before it looks at the new values. The mobile form identifies the payee by MMID or by bank, and
 * the checked radio button alone decides which, so the visible field has to be set again after
 * anything that changes that button.
 */
import type { ImpsBank } from '../../../bank/payees.ts';
import { clearFields, fillChosen, fillField } from '../../../kit/field/values.ts';
import { pickIfsc } from '../../../kit/ifsc/pickIfsc.ts';
import { pick } from '../../../kit/picker/picker.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { areBanksKnown, impsBanks } from '../../../shell/payments/impsBanks.ts';
import { tell } from '../../../shell/question.ts';
import { askHolder, findHolder, forgetHolder } from './holder.ts';
import { emptyForm, isByBank } from './payeeForm.ts';
import type { PayeeKind } from './screens.ts';

/* The controls of `PayeeFields`. A screen with these fields exports these operations. */

export function kindInFront(): PayeeKind {
  const kinds: PayeeKind[] = ['W', 'O', 'M'];
  // The selected tab is read from the page; without one, the answer is W.
  return kinds.find((kind) => document.querySelector(`#payee_${kind}[aria-selected=true]`)) ?? 'W';
}

/** Every kind starts with an empty form. */
export function emptyPayee(): void {
  // Must come before emptyForm: it puts the customer's own choice back into a locked Benef_o,
  // which would otherwise survive the emptying.
  forgetHolder();
  emptyForm();
  // Follows emptyForm, which resets the radio button that this reads.
  showAddress();
}

export const onChangeInputOther = () => findHolder('O');
export const onChangeInputMMID = () => findHolder('M');
export const checkBenefName = () => askHolder(kindInFront() === 'O' ? 'O' : 'M');

export async function searchIfsc(): Promise<void> {
  const ifsc = await pickIfsc();
  if (!ifsc) return;
  fillField('ifscCode', ifsc);
  // As if the customer had typed it.
  document.getElementById('ifscCode')!.dispatchEvent(new Event('input', { bubbles: true }));
}

/** The customer has switched between MMID and bank. */
export async function ImpsMMIDRadioClick(): Promise<void> {
  clearFields('MobileNo_m', 'benificiaryNumber_m', 'bankMMID', 'amt_Within', 'desc_Within');
  forgetHolder();
  if (isByBank() && !(await areBanksKnown())) {
    await tell('PLQ-INFO-001', 'No beneficiary bank is enabled for this feature');
    // Setting `checked` from code fires no change event, so this function doesn't run again;
    // showAddress below then finds MMID selected.
    document.querySelector<HTMLInputElement>('[name=IFSCOption][value=MMID]')!.checked = true;
  } else {
    const screen = fernlight.data.scrid === 'QuickTransfer' ? 'QUICK_TRANSFER' : 'ADDPAYEE';
    const event = `${screen}_IMPS_${isByBank() ? 'BANKNAME' : 'MMID'}`;
    reportStep(event);
  }
  showAddress();
}

function showAddress(): void {
  showIf(!isByBank(), 'benificiaryNumber_m');
  showIf(isByBank(), 'bankMMID');
}

export async function banknamesrchNBIN(): Promise<void> {
  const show = ({ BANK_NAM }: ImpsBank) => ({ title: BANK_NAM });
  const bank = await pick({
    title: 'Bank Name Search',
    from: impsBanks() ?? [],
    show,
    search: 'Search banks',
  });
  if (!bank) return;
  // The whole record goes along with the name, because typedMmid needs its NBIN. findHolder
  // therefore comes afterwards, and asks nothing while the mobile number is incomplete.
  fillChosen('bankMMID', bank.BANK_NAM, bank);
  await findHolder('M');
}
