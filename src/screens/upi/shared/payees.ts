import { listSaved, type UpiPayee } from '../../../bank/upiPayees.ts';
import { maskIdentity, maskMobile } from '../../../shell/masks.ts';
import { bankRecord } from '../../../shell/records.ts';
import { upiList } from './call.ts';

/** The customer's saved payees. The bank's records tell by the call id which screen has asked. */
export const savedPayees = bankRecord('upiPayees', (options) =>
  upiList(listSaved, {}, { callId: 'FetchAllUPIPayee', ...options }),
);

/** A saved payee as lists show him. An account is found by its number and its IFSC. */
export interface PayeeRow extends UpiPayee {
  BENEFICIARYACCNO: string;
  BENEFICIARYIFSC: string;
  /** The name behind his initials. */
  face: string;
  /** What he is found by, in short. */
  foundBy: string;
  disabled: string;
}

/** What the customer calls the two kinds of payees, by the bank's numbers for them. */
export type PayeeType = '1' | '2';

/** The customer's payees of a kind, in the order of the bank. */
export function payeeRows(type: PayeeType): PayeeRow[] {
  return (savedPayees.known() ?? [])
    .filter(({ BENEFICIARYTYPE }) => BENEFICIARYTYPE === type)
    .map((payee) => {
      const [BENEFICIARYACCNO, BENEFICIARYIFSC = ''] =
        type === '2' ? partsOfAddress(payee.BENEFICIARYADDRESS) : [''];
      return {
        ...payee,
        BENEFICIARYACCNO,
        BENEFICIARYIFSC,
        foundBy: BENEFICIARYACCNO ? `${BENEFICIARYACCNO} · ${BENEFICIARYIFSC}` : payee.BENEFICIARYADDRESS,
        face: payee.BENEFICIARYNAME,
        disabled: payee.STATUS === '0' ? '' : 'Disabled',
      };
    });
}

export const activePayees = (type: PayeeType): PayeeRow[] =>
  payeeRows(type).filter(({ STATUS }) => STATUS === '0');

/*
 * The network has a payment address for everybody, also for who never chose one: what he is found by, "@", and what
 * completes it.
 */
export const accountAddress = (number: string, ifsc: string): string => `${number}@${ifsc}.ifsc.npci`;
export const mmidAddress = (mobile: string, mmid: string): string => `${mobile}@${mmid}.mmid.npci`;
export const aadhaarAddress = (number: string): string => `${number}@aadhaar.npci`;
/** The network answers the address that this mobile number stands for. */
export const mobileAddress = (mobile: string): string => `${mobile}@mapper.npci`;

export const partsOfAddress = (address: string): string[] => address.split('.')[0].split('@');

/** An address as the customer reads and shares it afterwards: without somebody's whole Aadhaar or mobile number. */
export const shownAddress = (address = ''): string =>
  address
    .replace(/^\d+(?=@aadhaar\.npci$)/, (number) => maskIdentity(number))
    .replace(/^\d+(?=@(mapper|\d+\.mmid)\.npci$)/, (number) => maskMobile(number));
