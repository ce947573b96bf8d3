import type { RecentPayee } from '../../bank/contacts.ts';
import { checkPayee, reportOf } from '../../bank/upi.ts';
import { fillField } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { emptyPin } from '../../kit/pinBoxes/pinBoxes.ts';
import { isAmount } from '../../kit/rules/amountRules.ts';
import { firstBroken, type Rule, readFields } from '../../kit/rules/rules.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { showFace } from '../../runtime/page/face.ts';
import { setText } from '../../runtime/page/text.ts';
import { hide, show, showIf } from '../../runtime/page/visibility.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../shell/amounts/moneySums.ts';
import { reportStep } from '../../shell/analytics.ts';
import { isMobileNumber, mobileNumber } from '../../shell/formats/mobileNumber.ts';
import { compareTexts } from '../../shell/formats/texts.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { getUniqueUPITxnID } from '../../shell/requests/identifiers.ts';
import { activeUser } from '../../shell/users/activeUser.ts';
import { contactPayment, forgetContactPayment, letContactWait } from '../../shell/users/contactPayment.ts';
import { logIn as logInUser } from '../login/shared/login.ts';
import { hasPin, knownAccounts, linkedAccounts } from '../upi/shared/accounts.ts';
import { type AddressCheck, findPayee } from '../upi/shared/lookups.ts';
import { bookedRows } from '../upi/shared/paidView.ts';
import { chosenLinkedAccount, offerLinkedAccounts } from '../upi/shared/payers.ts';
import { isInLimits } from '../upi/shared/paymentFields.ts';
import { limitText, payByUpi, type UpiPayment } from '../upi/shared/payments.ts';
import { offerUpi } from '../upi/shared/registration.ts';
import { findContacts, nameInContacts, plainName } from './shared/addressBook.ts';
import { type Contact, contactList } from './shared/screens.ts';

export type ShownContact = ReturnType<typeof shownContact>;

const shownContact = (contact: Contact) => ({ ...contact, face: contact.firstName });

export type RecentContact = RecentPayee & { face: string };

const { contacts: everybody = [], recents = [] } = contactList.given() ?? {};
const byName = [...everybody].sort((one, other) => compareTexts(one.firstName, other.firstName));

const flow = orderFlow<UpiPayment>({
  steps: [
    'list',
    'payment',
    readPayment,
    {
      ...payByUpi,
      titles: {
        success: 'Transaction Completed',
        pending: 'Transaction Pending',
        failure: 'Transaction Failed',
      },
      answered: (outcome) =>
        reportStep(`pay_to_contact_transfer_${outcome?.verdict === 'success' ? 'success' : 'failure'}`),
      afterFailure: () => reportStep('pay_to_contact_transfer_failure'),
      result(outcome, payment) {
        // No check that has begun since may cover it.
        latestCheck += 1;
        return {
          time: reportOf(payment.reply)?.Head?.['@ts'],
          // Without success there is only the payment's own number. The history calls it by this name, too.
          ...(outcome.verdict !== 'success' && { reference: payment.txnId, referenceName: 'Transaction ID' }),
          rows: bookedRows(outcome, payment, ({ address }) => [
            ['Pay to', payment.payee.name],
            ['UPI ID', address],
          ]),
        };
      },
    },
    'result',
  ],
  rows: ({ payee, amount }) => [
    ['Pay to', payee.name],
    ['Amount', rupees(amount), { total: true }],
  ],
  views: { payment: { title: 'Pay' } },
});

export function load_PayToContacts(): void {
  showRecents();
  showContacts(byName);
}

export async function PayToContacts_Shown(): Promise<void> {
  const { contact } = contactPayment() ?? {};
  if (!contact) return;
  // The customer selected this contact before the login.
  forgetContactPayment();
  await openPayment(contact.number, contact.name);
}

function showRecents(): void {
  const payees = recents.map((payee): RecentContact => {
    const ContactDisplayName = nameInContacts(payee.PayeeMobileNo, byName) ?? payee.ContactDisplayName;
    return { ...payee, ContactDisplayName, face: ContactDisplayName };
  });
  showIf(payees.length > 0, 'recents');
  fillList('recentPayees', payees);
}

const showContacts = (contacts: Contact[]): void => fillList('contacts', contacts.map(shownContact));

const noMatch = 'Oops, no match found for this contact name or number.';

function searchMobileNoText(field: HTMLInputElement): void {
  if (!isLoggedIn()) reportStep('pre_login_paytocontact_search_click');
  const typed = field.value.trim();
  latestCheck += 1;
  const found = findContacts(typed, byName);
  showContacts(found);
  showIf(typed === '' && recents.length > 0, 'recents');
  showIf(found.length > 0, 'everybody');
  showIf(found.length === 0, 'unlisted');
  setText('unlistedHeading', noMatch);
  hide('unlistedPayee');
  const number = mobileNumber(typed);
  if (found.length === 0 && isMobileNumber(number) && isLoggedIn()) void findUnlisted(number);
}

/** The payee, as the payment network knows them. */
interface Payee {
  name: string;
  address: string;
  mobile: string;
  /** The customer's own name for the payee. */
  contactName: string;
}
let payee: Payee;

/** Only the latest check counts: the customer may have typed on, or gone back, before the network answers. */
let latestCheck = 0;

/** Asks the network for the payee behind a mobile number. */
async function checkNumber(
  number: string,
  contactName: string,
  options: AddressCheck,
): Promise<Payee | undefined> {
  latestCheck += 1;
  const own = latestCheck;
  const accounts = await linkedAccounts();
  if (!accounts) return undefined;
  // An account selected for one contact also pays the next.
  const chosen = chosenLinkedAccount('payer')?.PAYERADDR;
  const payer = accounts.find(({ PAYERADDR }) => PAYERADDR === chosen) ?? accounts[0];
  if (!payer) {
    // They may have gone since the contacts were opened.
    if (!options.background)
      await offerUpi({ text: 'VPA not available. Please add VPA to transfer', yes: 'Add_VPA' });
    return undefined;
  }
  const { custName, mobNo } = Qzr.custDetails;
  const answer = await findPayee(`${number}@mapper.npci`, {
    service: checkPayee,
    payer,
    fields: { Payername: custName, MobileNo: mobNo },
    ...options,
  });
  if (!answer || own !== latestCheck) return undefined;
  const { '@maskName': name = '', '@addr': address = '', '@cmId': mobile = '' } = answer;
  return { name, address, mobile: mobileNumber(mobile), contactName: contactName || name };
}

/** Looks up a number that isn't in the address book, while the customer can go on typing. */
async function findUnlisted(number: string): Promise<void> {
  const answer = await checkNumber(number, '', { callId: 'NOT_IN_CONTACT', background: true });
  if (!answer) return;
  payee = answer;
  setText('unlistedHeading', 'This person not in your contact list');
  showFace(document.getElementById('unlistedInitials')!, answer.contactName);
  setText('unlistedName', answer.name);
  setText('unlistedNumber', answer.mobile);
  show('unlistedPayee');
}

async function openPayment(number: string, contactName: string): Promise<void> {
  const answer = await checkNumber(number, contactName, { callId: '' });
  if (!answer) return;
  payee = answer;
  showPayment();
}

function showPayment(): void {
  showFace(document.getElementById('payeeInitials')!, payee.name);
  setText('payeeName', payee.name);
  setText('payeeAddress', payee.address);
  hide('payeeFault');
  fillField('amount');
  offerLinkedAccounts('payer', knownAccounts());
  flow.begin({}, 'payment');
}

function onClickPayToContactList(row: Element): void {
  const { firstName, phoneHome } = recordOf<ShownContact>(row);
  reportStep(isLoggedIn() ? 'pay_to_contact_select_contact' : 'pre_login_paytocontact_contact_click');
  void choose(phoneHome, firstName);
}

function onClickRecentPayToContactList(face: Element): void {
  const { ContactDisplayName, PayeeMobileNo } = recordOf<RecentContact>(face);
  reportStep('pay_to_contact_recent_contact');
  void choose(PayeeMobileNo, ContactDisplayName);
}

async function choose(number: string, name: string): Promise<void> {
  const contact = { number: mobileNumber(number), name: plainName(name) };
  if (!isMobileNumber(contact.number)) {
    await tell('PLQ-ERROR', 'Invalid Mobile Number');
    return;
  }
  const waiting = contactPayment();
  if (!waiting) {
    await openPayment(contact.number, contact.name);
    return;
  }
  letContactWait({ ...waiting, contact });
  const user = activeUser()?.nickName;
  setText('loginToPayTitle', `Log in ${user ? `as ${user} ` : ''}to pay ${name}`);
  openSheet('loginToPay');
  document.getElementById('loginToPay')!.onclose = () => {
    emptyPin('payersPin');
    reportStep('pre_login_paytocontact_loginpin_cancel');
  };
}

/** Runs at the sixth digit, and logs in the user who selected the contact. */
function logIn(entry: HTMLInputElement): void {
  const pin = entry.value;
  emptyPin('payersPin');
  document.getElementById('loginToPay')!.onclose = null;
  closeSheet('loginToPay');
  reportStep('pay_to_contact_prelogin_submit');
  void logInUser(contactPayment()!.user, { pin });
}

function onClickNotInPayToContactList(): void {
  reportStep('pay_to_contact_search_contact');
  latestCheck += 1;
  showPayment();
}

const payeeRules: Rule<Payee>[] = [
  [({ mobile }) => Boolean(mobile), 'Please enter mobile number.'],
  [({ mobile }) => QzrPattern.phone.test(mobile), 'Please enter valid Mobile Number.'],
  [({ address }) => Boolean(address), 'Please enter Virtual ID.'],
];

export async function onclickPayNow(): Promise<void> {
  reportStep('pay_to_contact_pay_now', 'pay_to_contact_paynow');
  await flow.proceed();
}

async function readPayment(): Promise<UpiPayment | undefined> {
  const typed = readFields({
    amount: [
      'amount',
      [Boolean, 'Please enter the amount.'],
      [isAmount, 'Please enter vaild amount.'],
      [isInLimits, limitText()],
    ],
  });
  const fault = firstBroken(payee, payeeRules);
  setText('payeeFaultText', fault ?? '');
  showIf(fault !== undefined, 'payeeFault');
  const account = chosenLinkedAccount('payer');
  if (!account) return undefined;
  if (!hasPin(account)) {
    await offerUpi({ text: 'Please configure UPI Pin for the selected UPI ID.', yes: 'OK', no: 'CANCEL' });
    return undefined;
  }
  if (!typed || fault) return undefined;
  const { mobile, contactName } = payee;
  const amount = plainAmount(hundredths(typed.amount));
  const txnId = getUniqueUPITxnID();
  return { account, payee, mobile, contactName, amount, remarks: 'PAYTOCONTACTS', txnId };
}

export function newOrCloseTransfer(): void {
  openScreen('LandingPage');
}

export const backPressed = wayBack(() => {
  forgetContactPayment();
  flow.backPressed();
});

export const PayToContacts = {
  searchMobileNoText,
  onClickPayToContactList,
  onClickRecentPayToContactList,
  onClickNotInPayToContactList,
  logIn,
};
