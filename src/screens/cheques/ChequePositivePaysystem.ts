/*
 * Takes the details of an issued cheque, has the bank check its number, and sends them with a
 * picture after the customer has confirmed. `readForm` turns the page into one `Announcement`, and
 * the later steps work from that value instead of reading the page again. The codes of the account
 * appear both beside the form and among the rows to confirm, from the same `printed`. Afterwards
 * the customer can go on to the list of confirmed cheques.
 */
import { draweeBank } from '../../appconfig/bank/cheques.ts';
import { announceCheque, checkCheque } from '../../bank/cheques.ts';
import { bringAlong, offerAccounts } from '../../kit/accounts/chooser.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { endOfRefusal } from '../../kit/order/refusal.ts';
import { pickedPicture, type ShownPicture } from '../../kit/pictureField/pictureField.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { isPositiveAmount } from '../../kit/rules/amountRules.ts';
import { readFields, showFault } from '../../kit/rules/rules.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { chequeNumber } from './chequeNumber.ts';
import { startPositivePay } from './entries.ts';
import { type ChequeAccount, chequeAccounts } from './shared/positivePay.ts';
import { newCheque } from './shared/screens.ts';

/**
 * Exists only once every part of the form is valid, so the steps after `readForm` need no checks
 * for missing values.
 */
interface Announcement {
  account: ChequeAccount;
  number: string;
  date: string;
  /**
   * As typed. The request turns it into a plain number text, while the rows to confirm show it in
   * rupees.
   */
  amount: string;
  payee: string;
  purpose: string;
  picture: ShownPicture;
}

/** How many days a cheque is valid after its date. */
const lifetime = 89;

/**
 * Used for both entries of `events.submitted`.
 */
const submitted = 'cheque_positive_pay_system_auth';

export const { proceed, leave, backPressed } = orderFlow<Announcement>({
  steps: [
    'form',
    readForm,
    isAllowed,
    'confirm',
    order(announceCheque, {
      // An amount typed as 0500.50 goes out as 500.5. The routing number is the account's MICR
      // code, and the drawee bank is the same for all accounts.
      request: ({ account, number, date, amount, payee, purpose, picture }) => ({
        Request: {
          accNo: account.AccountNo,
          chequeNo: number,
          // Drops needless zeros.
          amount: String(Number(amount)),
          purpose,
          payeeName: payee,
          issueDate: date,
          draweeBankName: draweeBank,
          draweeRoutNo: account.MICR,
          fileString: picture.content,
          fileExt: picture.extension,
        },
      }),
      titles: { success: 'Cheque Submitted Successfully', failure: 'Cheque Submisson Failed' },
      events: { submitted: [submitted, submitted] },
      refused: endOfRefusal,
      kind: 'change',
      seenIn: ['your Positive Pay cheques', showAnnounced],
    }),
    'result',
  ],
  // The picture isn't among the rows, though it is part of the request.
  rows: ({ account, number, date, amount, payee, purpose }) => [
    ['Account', account.AccountNo],
    ['Cheque number', number],
    ['Payee', payee],
    ['Purpose', purpose],
    ['Amount', rupees(amount)],
    ['Date on the cheque', momentText(date)],
    ...printed(account),
  ],
  exit: { screen: 'ChequeBookServices' },
});

/** Lets the bank check the cheque before the customer confirms. */
async function isAllowed({ account, number }: Announcement): Promise<boolean> {
  // `as const` keeps the literal type, since a plain string would be too wide for a fixed set of
  // values.
  const CPPSServiceReq = { accNo: account.AccountNo, chequeNo: number, type: 'Entry' as const };
  // Only whether a reply came counts here; its content isn't read.
  return (await callBank(checkCheque, { CPPSServiceReq })) !== undefined;
}

/** The codes that the bank prints on the cheques of an account. Its MICR code is the routing number, too. */
const printed = ({ SAN, MICR, TC }: ChequeAccount): Row[] => [
  ['Short account number', SAN],
  ['MICR code', MICR],
  ['Transaction code', TC],
  ['Drawee bank', draweeBank],
  ['Routing number', MICR],
];

/**
 * Brings the account along before opening the list, so that the list can start with the account of
 * this cheque.
 */
function showAnnounced({ account }: Announcement): Promise<void> {
  bringAlong(account.AccountNo);
  return startPositivePay('known');
}

/**
 * Prepares the form: first the range of dates, then the accounts, then the codes of the account in
 * front.
 */
export function ChequePositivePaysystem_Shown(): void {
  const minDate = bankNow();
  // The earliest date is 89 days ago. On 31 March of a year without a leap day, the day becomes 31
  // - 89 = -58, which `Date` rolls back across the months to 1 January.
  minDate.setDate(minDate.getDate() - lifetime);
  guiutils.initCalendar('', 'Enter_cheque_Date', { minDate });
  const paint = (account: ChequeAccount) => paintRows('chequeCodes', printed(account));
  offerAccounts('account', chequeAccounts(newCheque.given()), { changed: paint });
  // Paints the codes for the account that is chosen from the start, so they don't wait for the
  // customer to change it.
  const inFront = chosenAccount<ChequeAccount>('account');
  if (inFront) paint(inFront);
}

/**
 * Gathers the whole form, or returns undefined if anything is missing. Fields and picture are both
 * checked before the return, so the customer sees all the faults at once and not one per attempt.
 */
function readForm(): Announcement | undefined {
  const account = chosenAccount<ChequeAccount>('account');
  const cheque = readFields({
    number: chequeNumber,
    date: ['Enter_cheque_Date', [Boolean, 'Please select the date of the cheque.']],
    amount: ['chequeAmount', [isPositiveAmount, 'Please enter a valid amount.']],
    payee: ['payeeName', [QzrPattern.alphaNumeric, 'Please enter a valid payee name.']],
    purpose: ['purpose', [QzrPattern.alphaNumeric, 'Please enter a valid purpose.']],
  });
  const picture = pickedPicture('chequePicture');
  // With a picture, the second argument is false instead of a message.
  showFault('chequePicture', !picture && 'Please upload the picture of the cheque.');
  return account && cheque && picture && { account, ...cheque, picture };
}
