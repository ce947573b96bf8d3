/*
 * Carries a payment from the choice of a payee to the result, through the steps of one order flow.
 * The draft starts in readForm, either from the quick form or from a tapped saved payee, and
 * findName completes the payee before the confirmation. While the customer is still typing,
 * showPayee already looks the payee up and keeps the request in `lookup`, so that findName can use
 * its answer. The module also holds `saved`, the last tapped row, which readForm needs when the
 * payees tab is open.
 */
import { type CheckedAddress, checkPayee } from '../../bank/upi.ts';
import { fetchFor } from '../../kit/emptyState/loadFailure.ts';
import { clearFields, fillField } from '../../kit/field/values.ts';
import { recordOf } from '../../kit/list/list.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { pickContactNumber } from '../../kit/picker/contactNumber.ts';
import { showFault } from '../../kit/rules/rules.ts';
import { showTab } from '../../kit/tabs/tabs.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { busyWhile } from '../../shell/busy.ts';
import { tell } from '../../shell/question.ts';
import { asInForm, fillPayee, type PayBy, typedPayee, ways } from './payBy.ts';
import { showSavedPayees } from './savedPayees.ts';
import { findIfsc } from './shared/accountFields.ts';
import { hasPin, linkedAccounts } from './shared/accounts.ts';
import { type AddressCheck, findPayee } from './shared/lookups.ts';
import { bookedRows } from './shared/paidView.ts';
import { type PayeeType, partsOfAddress, type ShownUpiPayee, shownAddress } from './shared/payees.ts';
import { addressRows, chosenLinkedAccount, offerLinkedAccounts } from './shared/payers.ts';
import { readUpiPayment } from './shared/paymentFields.ts';
import { payByUpi, type UpiPayment } from './shared/payments.ts';
import { newPayment, payeeForm } from './shared/screens.ts';

interface Draft extends UpiPayment {
  by: PayBy;
  /** The payee comes from the list, and the amount is entered afterwards. */
  isSaved: boolean;
}

/**
 * The order of the steps is fixed by what they read: the amount view depends on isSaved, which
 * readForm sets, and findName needs its `by` and `payee`. For a quick payment readForm has already
 * read the amount, so that view is left out.
 */
export const { proceed, restart, leave, backPressed } = orderFlow<Draft>({
  steps: [
    'form',
    readForm,
    { view: 'amount', only: ({ isSaved }) => isSaved, read: () => readUpiPayment('Saved') },
    findName,
    'confirm',
    {
      ...payByUpi,
      result: (outcome, payment) => ({ rows: bookedRows(outcome, payment, () => payeeRows(payment)) }),
    },
    'result',
  ],
  rows: ({ by, payee, account, remarks, amount }) => [
    ...ways[by].lines({ ...payee, address: asInForm(payee.address) }),
    ...addressRows('Pay from', account),
    ['Remarks', remarks],
    ['Amount', rupees(amount), { total: true }],
  ],
  exit: { screen: 'UPI_Menu', isHome: true },
  again: 'confirm',
});

export async function UPI_QuickSend_Shown(): Promise<void> {
  const { payer, payee, payees } = newPayment.given() ?? {};
  const added = payeeForm.result();
  // The next payment is to somebody else.
  newPayment.keep({ payer });
  // The optional call covers a showing at which the option is already gone.
  if (upip2cIsBlockout === 'N') {
    document.querySelector('#payBy option[value="Pay to Contacts"]')?.remove();
  }
  const accounts = (await fetchFor('payerFailed', linkedAccounts)).filter(hasPin);
  // If no payer was given, the first account with a PIN is taken as well. Using slice rather than
  // an index keeps the list empty when there is no such account.
  const chosen = accounts.filter(({ PAYERADDR }) => PAYERADDR === payer);
  // The account of an earlier payment may be gone.
  offerLinkedAccounts('payer', chosen.length > 0 ? chosen : accounts.slice(0, 1));
  if (accounts.length === 0) {
    await tell('PLQ-INFORMATION', 'To pay, one of your accounts needs a UPI PIN.');
    leave();
    return;
  }
  if (payee) {
    fillPayee(payee);
    // Shows the parts for the select's present value, so it runs after the form has been filled.
    // It also hides the payee's name, which is why showPayee comes last.
    turnPayBy();
    await showPayee();
  } else if (payees) {
    // A type that comes back from the payee form wins over the one the list was left with: leaving
    // from "1" and adding a "2" returns the customer to the accounts.
    document.querySelector<HTMLInputElement>(`[name=payeeType][value="${added ?? payees}"]`)!.checked = true;
    showTab('payeesTab');
    // Reads the selected tab and the checked type, so both must be set before it.
    await turnTab();
  }
}

const isQuick = () => document.querySelector('#quickTab[aria-selected=true]') !== null;

export async function turnTab(): Promise<void> {
  // Proceed belongs to the quick form. On the other tab a tapped row starts the payment.
  showIf(isQuick(), 'quickFooter');
  if (!isQuick()) await loadBeneficiary();
}

export async function loadBeneficiary(): Promise<void> {
  fillField('payees_search');
  await showSavedPayees(() => typedIn('payeeType') as PayeeType);
}

export function openUpiPayeeForm(): void {
  const payees = typedIn('payeeType') as PayeeType;
  // Kept for the return from the payee form, when UPI_QuickSend_Shown reads the payer and the type
  // of list back.
  newPayment.keep({ payer: chosenLinkedAccount('payer')?.PAYERADDR, payees });
  payeeForm.open(payees);
}

/** The payee whose row was tapped. */
let saved: ShownUpiPayee | undefined;

export function onSelVPAList(row: Element): void {
  saved = recordOf<ShownUpiPayee>(row);
  // The amount view serves one payee after another, so an amount typed for the last one must not
  // be carried over to this one.
  clearFields('amountSaved', 'remarksSaved');
  setText('savedName', saved.BENEFICIARYNAME);
  setText('savedAddress', saved.foundBy);
  // Runs readForm, which takes the payee from `saved`, so that must be set first.
  void proceed();
}

function readForm(): Partial<Draft> | undefined {
  const account = chosenLinkedAccount('payer');
  if (!account) return undefined;
  if (!isQuick()) {
    if (!saved) return undefined;
    const { BENEFICIARYADDRESS: address, BENEFICIARYNAME: name, BENEFICIARYTYPE } = saved;
    // Type "2" is an account and any other type is treated as a UPI ID. The amount and remarks are
    // still missing here and come from the amount view.
    return { account, by: BENEFICIARYTYPE === '2' ? 'IFSC' : 'VPA', isSaved: true, payee: { address, name } };
  }
  const by = payBy();
  const payee = typedPayee(by, { marks: true });
  // Read before the payee is tested, so a fault in the payee doesn't keep the amount from being
  // checked.
  const typed = readUpiPayment();
  if (!payee || !typed) return undefined;
  // Taken from the address now, because findName may replace that address with the payee's own.
  const mobile = by === 'Pay to Contacts' ? partsOfAddress(payee.address)[0] : undefined;
  return { account, by, isSaved: false, payee, mobile, ...typed };
}

/**
 * The cast relies on the option values in the page being the keys of `ways`.
 */
const payBy = () => (document.getElementById('payBy') as HTMLSelectElement).value as PayBy;

export function turnPayBy(): void {
  forgetPayee();
  // A number that UPI doesn't know may still have an MMID.
  showFault('mobile');
  for (const part of document.querySelectorAll<HTMLElement>('[data-pay-by]')) {
    part.classList.toggle('dispnone', !part.dataset.payBy!.split(',').includes(payBy()));
  }
}

/**
 * The latest lookup, keyed by its address. It holds the promise rather than the answer, so leaving
 * the field twice or tapping Proceed early joins the running request. An answer of undefined is
 * kept too: showPayee doesn't repeat it for the same address, but findName asks again.
 */
let lookup: { address: string; found: Promise<CheckedAddress | undefined> } | undefined;

/**
 * Hides the name but keeps `lookup`, so coming back to an unchanged address shows the name without
 * a new request.
 */
export function forgetPayee(): void {
  hide('payee');
}

/** Finds the payee's name while the customer enters the amount. */
export async function showPayee(): Promise<void> {
  const by = payBy();
  // Evaluated afresh after each wait, because the customer may have changed the way or the address
  // meanwhile. `marks` is off while they are still typing; readForm turns it on.
  const typed = () =>
    payBy() === by && ways[by].isLookedUp ? typedPayee(by, { marks: false })?.address : undefined;
  const address = typed();
  if (!address) return;
  if (lookup?.address !== address) {
    const [field] = ways[by].fields;
    // A rejection that arrives late is dropped, or the fault would stand at an address it doesn't
    // concern.
    const rejected = (reason: string) => {
      if (typed() === address) showFault(field, reason);
    };
    lookup = { address, found: lookUp(by, address, { background: true, rejected }) };
  }
  const found = await lookup.found;
  // The customer may have typed another address by then.
  if (!found || typed() !== address) return;
  setText('payeeName', found['@maskName'] ?? '');
  show('payee');
}

function lookUp(by: PayBy, address: string, options?: AddressCheck): Promise<CheckedAddress | undefined> {
  const { custName, mobNo } = Qzr.custDetails;
  // Spread last into `fields`, so for a mobile number InfoverifiedName is the number instead of
  // the customer's name. For the other ways `false` spreads to nothing.
  const byMobile = { Payeraddr: undefined, InfoverifiedName: mobNo, MobileNo: mobNo };
  const fields = {
    Payername: custName,
    InfoverifiedName: custName,
    ...(by === 'Pay to Contacts' && byMobile),
  };
  const payer = chosenLinkedAccount('payer');
  return findPayee(address, { service: checkPayee, payer, fields, ...options });
}

/**
 * Gives true when there is nothing to look up, false when the payee isn't found, and otherwise the
 * payee with the address and name to use. A saved account keeps its name from the list.
 */
async function findName({ by, payee, isSaved }: Draft): Promise<Partial<Draft> | boolean> {
  if (!ways[by].isLookedUp || (isSaved && by === 'IFSC')) return true;
  // The early answer counts only for this very address. If it is missing, the request is made
  // again, this time without the `background` and `rejected` options.
  const early = lookup?.address === payee.address ? await busyWhile(lookup.found) : undefined;
  const found = early ?? (await lookUp(by, payee.address));
  if (!found) return false;
  // A mobile number stands for the payee's own address.
  const address = (by === 'Pay to Contacts' && found['@addr']) || payee.address;
  return { payee: { address, name: found['@maskName'] || payee.name } };
}

export async function pickContact(): Promise<void> {
  const number = await pickContactNumber();
  if (!number) return;
  fillField('mobile', number);
  // A number filled in by code brings no focus events, so the work of focusin and focusout is done
  // here.
  forgetPayee();
  await showPayee();
}

export async function searchIfsc(): Promise<void> {
  if (!(await findIfsc())) return;
  forgetPayee();
  await showPayee();
}

/** The payee as shown after the payment. */
const payeeRows = ({ by, payee: { name, address } }: Draft) =>
  ways[by].lines({ name, address: shownAddress(address) });
