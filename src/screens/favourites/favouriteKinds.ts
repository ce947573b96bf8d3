import type { Favourite } from '../../bank/favourites.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { instantPayment } from '../billers/shared/screens.ts';
import { transferTo } from '../payees/shared/screens.ts';
import { newRecharge, televisionRecharge } from '../recharges/shared/screens.ts';
import { ownTransfer } from '../transfers/shared/screens.ts';

/** A line of a favourite: its label, and the member that holds the value. */
type Line = [label: string, value: keyof Favourite | 'operator'];

interface FavouriteKind {
  name: string;
  lines: Line[];
  /** A label and a value that the payment's own screen has saved. */
  ownLine?: [label: keyof Favourite, value: keyof Favourite];
  /** Opens the screen of the payment, which takes the favourite into its form. */
  pay?(favourite: Favourite): void;
}

const toOtherBank: FavouriteKind = {
  name: 'Other Bank transfer',
  lines: [
    ['Payee Name', 'field1'],
    ['Bank Name', 'field2'],
    ['IFSC', 'field3'],
  ],
  pay: (favourite) => transferTo.O.open({ favourite }),
};

const toMobileNumber: FavouriteKind = {
  name: 'IMPS P2P',
  lines: [
    ['Payee Name', 'field1'],
    ['Mobile Number', 'field3'],
  ],
};

export const favouriteKinds: Record<string, FavouriteKind> = {
  OWN: {
    name: 'OWN ACCOUNT TRANSFER',
    lines: [['Payee Name', 'field1']],
    pay: ownTransfer.open,
  },
  WITHIN: {
    name: 'WITHIN QZR',
    lines: [['Payee Name', 'field1']],
    pay: (favourite) => transferTo.W.open({ favourite }),
  },
  IMPS_IFSC: toOtherBank,
  NEFT: toOtherBank,
  RTGS: toOtherBank,
  MMID: { ...toMobileNumber, pay: (favourite) => transferTo.M.open({ favourite }) },
  IMPS_MMID: toMobileNumber,
  IBP: {
    name: 'INSTANT BILL PAYMENT',
    lines: [
      ['BillerId Code', 'field1'],
      ['Biller Id', 'field2'],
    ],
    ownLine: ['field3', 'field4'],
    pay: (favourite) => instantPayment.open({ favourite }),
  },
  RCHGMOBILE: {
    name: 'RECHARGES',
    lines: [['Operator Name', 'operator']],
    ownLine: ['field3', 'field2'],
    pay: newRecharge.open,
  },
  RCHGDTH: {
    name: 'RECHARGES',
    lines: [
      ['Operator Name', 'field1'],
      ['DTH Account Number', 'field2'],
    ],
    pay: televisionRecharge.open,
  },
  TNEB: {
    name: 'TNEB',
    lines: [
      ['Region Code', 'field1'],
      ['Consumer No.', 'field2'],
      ['Mobile Number', 'field3'],
    ],
    // The bill itself has to be fetched again.
    pay: () => openScreen('UtilityBillPayment'),
  },
};
