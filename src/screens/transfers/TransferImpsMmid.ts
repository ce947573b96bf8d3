/*
 * Runs a transfer to a payee's mobile number over IMPS. Loading the screen offers the payees, and
 * typing an amount shows its charge. When the flow calls readForm, the chosen account, the payee
 * and the money become one MobileTransfer, from which the rows and the request are made.
 */
import { typedIn } from '../../runtime/page/text.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import { onBlurAmtChange } from '../../shell/fields/typedAmounts.ts';
import { maskMobile } from '../../shell/formats/masks.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { showLimitsOf } from '../../shell/payments/limits.ts';
import { transferTo } from '../payees/shared/screens.ts';
import { chargeOf, showCharge } from './shared/charges.ts';
import { readMoney } from './shared/fields.ts';
import { transferFlow } from './shared/flow.ts';
import { offerPayment, paidTo, payeeOn } from './shared/payee.ts';
import { payThrough } from './shared/payNow.ts';
import { debited, networkRequest, type Transfer } from './shared/record.ts';

interface MobileTransfer extends Transfer {
  payeemobileno: string;
  payeemmid: string;
  /** Only of a payee who is paid by bank instead of an MMID. */
  payeemmidBankname?: string;
  /**
   * Set together with payeemmidBankname and to the same value.
   */
  payeeBankname?: string;
  charge: string;
}

const transType = 'IMPS_MMID';

export const { validateTransferDiv, transferconf, transferBack, ClickofDownloadShare, backPressed } =
  transferFlow({
    readForm,
    routes: {
      IMPS: payThrough<MobileTransfer>('IMPS', { alias: 'TRANSFER_IMPS_MMID_TRANSFER' }, networkRequest),
    },
    // This has to match the key in routes. It differs from transType, IMPS_MMID, which is the key
    // for the charge.
    route: () => 'IMPS',
    rows: ({ payeeName, payeemobileno, payeemmid, payeemmidBankname, fromAccNo }) => [
      ['Pay to', payeeName],
      ['Mobile number', maskMobile(payeemobileno)],
      payeemmidBankname ? ['Bank', payeemmidBankname] : ['MMID', payeemmid],
      ['Pay from', fromAccNo],
    ],
    analytics: {
      proceed: ['imps-mmid_transfer_screen', 'imps_mmid_transfer_proceed_click'],
      confirm: ['imps-mmid_transfer_confirm_screen', 'imps_mmid_transfer_confirm_click'],
      submit: ['imps-mmid_transfer_authentication', 'imps_mmid_transfer_auth_click'],
      success: ['imps-mmid_transfer_successful', 'imps_mmid_transfer_successful'],
      failure: ['imps-mmid_transfer_failed', 'imps_mmid_transfer_failed'],
    },
    confirmsRemainder: true,
    receiptLetter: () => 'M',
  });

export async function load_TransferImpsMmid(): Promise<void> {
  // Not awaited, so the payees are offered without waiting for the limits.
  void showLimitsOf('IMPS');
  await offerPayment(transferTo.M, () => returnTo('TransferMenu'));
}

/** The customer has typed the amount. */
export function getFTchargesImps(field: HTMLInputElement): void {
  // This runs before the text is read, so a change it makes to the field at once counts for the
  // charge.
  onBlurAmtChange(field);
  void showCharge(transType, typedIn(field.id));
}

async function readForm(): Promise<MobileTransfer | undefined> {
  const from = chosenAccount('fromAccount');
  // The money is read even if no account is chosen; either one missing ends in undefined.
  const money = readMoney({ needsRemarks: true });
  if (!from || !money) return undefined;
  const { mobile = '', mmid, payeemmid = '', bankname = '' } = payeeOn(transferTo.M);
  // An mmid equal to payeemmid adds neither bank field, and the rows show "MMID"; a different one,
  // such as a bank's name, fills both, and the rows show "Bank". The charge is awaited last, after
  // every value has been taken from the form, so edits made during the wait don't reach this
  // record.
  return {
    ...debited(from),
    ...paidTo(payeeOn(transferTo.M)),
    ...money,
    transType,
    bankName: bankname,
    payeemobileno: mobile,
    payeemmid,
    // The list shows the bank's name instead of its number.
    ...(mmid !== payeemmid && { payeemmidBankname: mmid, payeeBankname: mmid }),
    charge: await chargeOf(transType, money.amount),
  };
}
