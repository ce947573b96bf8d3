import { listSaved, type UpiPayee } from '../../../bank/upiPayees.ts';
import { maskIdentity, maskMobile } from '../../../shell/formats/masks.ts';
import { bankRecord } from '../../../shell/requests/records.ts';
import { upiList } from './call.ts';

/** The customer's saved payees. The call ID tells the bank's records which screen has asked. */
export const savedPayees = bankRecord('upiPayees', (options) =>
  upiList(listSaved, {}, { callId: 'FetchAllUPIPayee', ...options }),
);

/** A saved payee, as lists show them. An account is identified by its number and IFSC. */
export type ShownUpiPayee = ReturnType<typeof shownPayee>;

function shownPayee(payee: UpiPayee) {
  const isAccount = payee.BENEFICIARYTYPE === '2';
  const [BENEFICIARYACCNO, BENEFICIARYIFSC = ''] = isAccount
    ? partsOfAddress(payee.BENEFICIARYADDRESS)
    : [''];
  return {
    ...payee,
    BENEFICIARYACCNO,
    BENEFICIARYIFSC,
    foundBy: BENEFICIARYACCNO ? `${BENEFICIARYACCNO} · ${BENEFICIARYIFSC}` : payee.BENEFICIARYADDRESS,
    face: payee.BENEFICIARYNAME,
    disabled: payee.STATUS === '0' ? '' : 'Disabled',
  };
}

/** The bank's numbers for the two kinds of payees: "1" for a UPI ID, "2" for an account. */
export type PayeeType = '1' | '2';

/** The customer's payees of a kind, in the order of the bank. */
export const shownPayees = (type: PayeeType): ShownUpiPayee[] =>
  (savedPayees.known() ?? []).filter(({ BENEFICIARYTYPE }) => BENEFICIARYTYPE === type).map(shownPayee);

/*
 * The network has a payment address for everybody, even if they never chose one: a number that identifies them, "@",
 * and what completes it.
 */
export const partsOfAddress = (address: string): string[] => address.split('.')[0].split('@');

/** An address as shown after the payment, without the whole Aadhaar or mobile number. */
export const shownAddress = (address = ''): string =>
  address
    .replace(/^\d+(?=@aadhaar\.npci$)/, (number) => maskIdentity(number))
    .replace(/^\d+(?=@(mapper|\d+\.mmid)\.npci$)/, (number) => maskMobile(number));
