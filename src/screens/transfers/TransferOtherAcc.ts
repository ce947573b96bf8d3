/*
 * Runs transfers to payees at other banks. The chosen payment type decides the route, the charge
 * and the request for the holder's name. Loading the screen starts the offer of payees and keeps
 * its promise, which the handler for the shown screen awaits to select a favourite's payment type.
 * The flow calls readForm for the record that is then confirmed and sent.
 */
import type { Favourite } from '../../bank/favourites.ts';
import { fetchLimits } from '../../bank/funds.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { readHolder, searchHolder } from '../../shell/accounts/holder.ts';
import { onBlurAmtChange } from '../../shell/fields/typedAmounts.ts';
import { showPayeeName } from '../../shell/payments/limits.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { transferTo } from '../payees/shared/screens.ts';
import { chargeOf } from './shared/charges.ts';
import type { Route } from './shared/description.ts';
import { readMoney } from './shared/fields.ts';
import { transferFlow } from './shared/flow.ts';
import { offerPayment, paidTo, payeeOn } from './shared/payee.ts';
import { payThrough } from './shared/payNow.ts';
import { payTypeChoice, radioOf } from './shared/payTypeChoice.ts';
import { type PayType, payTypes } from './shared/payTypes.ts';
import { debited, interbankRequest, type Transfer } from './shared/record.ts';

interface OtherTransfer extends Transfer {
  transType: PayType;
  ifsc: string;
  bankName: string;
  /** The account's holder, if the customer has asked the payee's bank. */
  holder: string;
  charge: string;
}

/**
 * The name goes into the alias and picks the second entry of names, while the type goes into the
 * request. For the name NEFT the alias is TRANSFER_OTHER_BANK_NEFT, with validateAuthCBNEFTRTGS;
 * only IMPS has an entry of its own.
 */
const routeOf = ({ type, name }: (typeof payTypes)[number]): Route<OtherTransfer> =>
  payThrough(
    name,
    {
      alias: `TRANSFER_OTHER_BANK_${name}`,
      names: ['launchAuthDiv', name === 'IMPS' ? 'validateAuthCBIMPS' : 'validateAuthCBNEFTRTGS'],
    },
    (transfer) => interbankRequest(transfer, type),
  );
/**
 * Object.fromEntries loses the exact keys, so the cast restores them. It holds only as long as
 * payTypes has an entry for every PayType.
 */
const routes = Object.fromEntries(payTypes.map((one) => [one.type, routeOf(one)])) as Record<
  PayType,
  Route<OtherTransfer>
>;

export const { validateTransferDiv, transferconf, transferBack, ClickofDownloadShare, backPressed } =
  transferFlow({
    readForm,
    routes,
    // The key comes from the record that readForm built, not from the radio buttons.
    route: ({ transType }) => transType,
    // An empty holder leaves false in place of the row, so "Account holder" appears only when a
    // name was read.
    rows: ({ payeeName, holder, ToAccNo, bankName, ifsc, fromAccNo }) => [
      ['Pay to', payeeName],
      holder !== '' && ['Account holder', holder],
      ['Account number', ToAccNo],
      ['Bank', bankName],
      ['IFSC', ifsc],
      ['Pay from', fromAccNo],
    ],
    analytics: {
      proceed: ['other_bank_transfer_screen', 'other_bank_transfer_proceed_click'],
      confirm: ['other_bank_transfer_confirm_screen', 'other_bank_transfer_confirm_click'],
      submit: ['other_bank_transfer_authentication', 'other_bank_transfer_auth_successful'],
      success: ['other_bank_transfer_successful', 'other_bank_transfer_successful'],
      failure: ['other_bank_transfer_failed', 'other_bank_transfer_failed'],
    },
    confirmsRemainder: true,
    receiptLetter: () => 'O',
  });

/** The favourite that the customer is paying again, once the form offers accounts. */
let again: Promise<Favourite | undefined>;

/**
 * Has to run before TransferOtherAcc_Shown, which awaits the promise kept here.
 */
export function load_TransferOtherAcc(): void {
  again = offerPayment(transferTo.O, transferBack);
}

/**
 * A click, unlike setting the checked property, also fires the radio button's events. Without a
 * favourite, or without a radio button for its moduletype, nothing is selected.
 */
export async function TransferOtherAcc_Shown(): Promise<void> {
  const favourite = await again;
  if (favourite) radioOf(favourite.moduletype)?.click();
}

const payType = payTypeChoice({
  imps: 'IMPS',
  questions: { NEFT: 'otherNeftBlockOutCB', RTGS: 'otherRtgsBlockOutCB' },
  of: (type) => type,
});
export const { choosePayType } = payType;

/** The customer has typed the amount. */
export function getFTchargesOther(field: HTMLInputElement): void {
  onBlurAmtChange(field);
  payType.tellCharge();
}

/** Shows the account's holder, for the customer to compare. */
export async function CheckBenefName(): Promise<void> {
  // The type is needed first, because it is part of the request and also serves as the callId.
  const type = payType.chosen();
  if (!type) {
    await tell('PLQ-INFORMATION', 'Please select a payment type.');
    return;
  }
  const { benacc = '', ifsc = '' } = payeeOn(transferTo.O);
  const request = {
    FETCHTYPE: 'BEN_NAME' as const,
    TRANSACTIONTYPE: type,
    BenefNameSearch: searchHolder(benacc, ifsc, 'fromAccount'),
  };
  // The holder is looked for in the second element of the reply. No reply, no second element and
  // no readable holder all end in the same message.
  const reply = await callBank(fetchLimits, request, { callId: type, silent: true });
  if (reply && readHolder(reply[1]?.BenfNameSearchRes)) showPayeeName(reply);
  else await tell('PLQ-INFORMATION', 'Unable to retrieve beneficiary details.');
}

/**
 * All three parts are read before the test, so one missing part doesn't keep the others from being
 * read.
 */
async function readForm(): Promise<OtherTransfer | undefined> {
  const from = chosenAccount('fromAccount');
  const type = payType.read();
  const money = readMoney();
  if (!from || !type || !money) return undefined;
  const { ifsc = '', bankname = '' } = payeeOn(transferTo.O);
  // The name is hidden as soon as it may belong to another account.
  const named = document.querySelector('#benefNameRow_sec_row_div:not(.dispnone) #BenefName');
  // With the row hidden or absent this is empty, and the confirmation then has no "Account holder"
  // row.
  const holder = named?.textContent ?? '';
  // The charge is the last value to be worked out. Everything from the form is already in place
  // when the wait for it begins.
  return {
    ...debited(from),
    ...paidTo(payeeOn(transferTo.O)),
    holder,
    ...money,
    transType: type,
    ifsc,
    bankName: bankname,
    charge: await chargeOf(type, money.amount),
  };
}
