/*
 * Sets up the older transfer flow for IMPS and exports its handlers under the names that the
 * screen uses. The kind of receiver, P2A or P2P, picks the function that lists active payees. Each
 * payee becomes one choice that carries its label, the transfer's fields, the fields of the
 * request and the rows to show.
 */
import type { PayeeRecord } from '../../bank/payees.ts';
import { transferByImpsWithTpin } from '../../bank/transfers.ts';
import type { Row } from '../../kit/rows/rows.ts';
import { mmidOf } from '../payees/shared/payees.ts';
import { activePayees, olderTransfer } from './olderTransfer.ts';

/** What identifies a payee besides the mobile number: an MMID, or the bank, whose number replaces it. */
function behindNumber(payee: Pick<PayeeRecord, 'payeemmid' | 'bankname'>): Row {
  // The comparison alone picks the label: if mmidOf gives back payeemmid itself the row reads
  // "MMID", and with any other result it reads "Bank".
  const mmid = mmidOf(payee);
  return [mmid === payee.payeemmid ? 'MMID' : 'Bank', mmid];
}

const transfer = olderTransfer({
  service: transferByImpsWithTpin,
  receivers: {
    P2A: () =>
      activePayees('O').map(({ nickname, benaccno = '', benacctype, ifsc, branchname, bankname }) => ({
        label: `${nickname} - ${benaccno}`,
        detail: `IFSC ${ifsc}`,
        transfer: { ToAccNo: benaccno, ToAccType: benacctype, payeeName: nickname, ifsc, bankName: bankname },
        request: { Toifsc: ifsc },
        rows: [
          ['Pay to', nickname],
          ['Account number', benaccno],
          ['Branch', branchname],
          ['IFSC', ifsc],
        ],
      })),
    // A payee without payeephno gets an empty text in the label, ToAccNo and ToMobileNo alike,
    // rather than the word "undefined" in the label.
    P2P: () =>
      activePayees('M').map(({ nickname, payeephno = '', payeemmid, bankname }) => ({
        label: `${nickname} - ${payeephno}`,
        transfer: { ToAccNo: payeephno, payeeName: nickname, payeemobileno: payeephno, payeemmid },
        // A mobile number isn't an account.
        request: { ToAccType: undefined, ToMMID: payeemmid, ToMobileNo: payeephno },
        rows: [['Pay to', nickname], ['Mobile number', payeephno], behindNumber({ payeemmid, bankname })],
      })),
  },
  transType: () => 'IMPS',
  // Favourites tell the two kinds apart, although transType is IMPS for both.
  favouriteType: (kind) => (kind === 'P2P' ? 'MMID' : 'IMPS_IFSC'),
  remarks: [
    [Boolean, 'Please enter the description.'],
    [QzrPattern.alphaNumeric, 'Please enter the valid description.'],
  ],
});

export const { showPayee, addPayee, validateTransferDiv, transferconf, transferBack, backPressed } = transfer;
export const load_TransferIMPS = transfer.start;
export const impsTypeChange = transfer.offerReceivers;
