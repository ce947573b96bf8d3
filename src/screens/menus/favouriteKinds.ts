/*
 * Describes the kinds of favourite by their code: a name, the labelled lines that show one and,
 * where given, the screen that pays it. The numbered fields change their meaning with the kind:
 * field3 is an IFSC for NEFT but a mobile number for MMID. A favourite's fields can therefore be
 * read only through its kind.
 */
import type { Favourite } from '../../bank/favourites.ts';
import type { Launcher } from '../../kit/menu/launcher.ts';

/** A line of a favourite: its label, and the member that holds the value. */
type Line = [label: string, value: keyof Favourite | 'operator'];

interface FavouriteKind {
  name: string;
  lines: Line[];
  /** A label and a value that the payment's own screen has saved. */
  ownLine?: [label: keyof Favourite, value: keyof Favourite];
  pay?: Launcher;
}

/**
 * One object serves IMPS_IFSC, NEFT and RTGS, so a change here reaches all three.
 */
const toOtherBank: FavouriteKind = {
  name: 'Other Bank transfer',
  lines: [
    ['Payee Name', 'field1'],
    ['Bank Name', 'field2'],
    ['IFSC', 'field3'],
  ],
  pay: { screen: 'TransferOtherAcc' },
};

/**
 * It has no launcher of its own. MMID adds one in a copy, and IMPS_MMID stays without.
 */
const toMobileNumber: FavouriteKind = {
  name: 'IMPS P2P',
  lines: [
    ['Payee Name', 'field1'],
    ['Mobile Number', 'field3'],
  ],
};

/**
 * A code that isn't listed gives undefined, though the type doesn't say so.
 */
export const favouriteKinds: Record<string, FavouriteKind> = {
  OWN: {
    name: 'OWN ACCOUNT TRANSFER',
    lines: [['Payee Name', 'field1']],
    pay: { screen: 'TransferOwnAcc' },
  },
  WITHIN: {
    name: 'WITHIN QZR',
    lines: [['Payee Name', 'field1']],
    pay: { screen: 'TransferWithin' },
  },
  IMPS_IFSC: toOtherBank,
  NEFT: toOtherBank,
  RTGS: toOtherBank,
  MMID: { ...toMobileNumber, pay: { screen: 'TransferImpsMmid' } },
  IMPS_MMID: toMobileNumber,
  IBP: {
    name: 'INSTANT BILL PAYMENT',
    lines: [
      ['BillerId Code', 'field1'],
      ['Biller Id', 'field2'],
    ],
    ownLine: ['field3', 'field4'],
    pay: { screen: 'InstantBillPayment' },
  },
  RCHGMOBILE: {
    name: 'RECHARGES',
    lines: [['Operator Name', 'operator']],
    ownLine: ['field3', 'field2'],
    pay: { screen: 'MobileRecharge' },
  },
  TNEB: {
    name: 'TNEB',
    lines: [
      ['Region Code', 'field1'],
      ['Consumer No.', 'field2'],
      ['Mobile Number', 'field3'],
    ],
    pay: { screen: 'UtilityBillPayment' },
  },
};
