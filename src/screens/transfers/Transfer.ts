/*
 * Sets up the older transfer flow for payments within the bank, either to the customer's own
 * accounts or to saved payees. Each kind supplies receivers with a label for the choice, the
 * values for the transfer and the rows to show.
 */
import { transferWithTpin } from '../../bank/transfers.ts';
import { clearFields } from '../../kit/field/values.ts';
import { ifAny } from '../../kit/rules/rules.ts';
import { findAccounts, offeredAccount } from '../../shell/accounts/debit.ts';
import { activePayees, olderTransfer } from './olderTransfer.ts';
import { moneyFields } from './shared/fields.ts';
import { credited } from './shared/record.ts';

const transfer = olderTransfer({
  service: transferWithTpin,
  receivers: {
    // The paying account is left out: with accounts A and B, paying from A offers only B. The
    // payee's name is the customer's own.
    OWN: (payingAccount) =>
      findAccounts({ kinds: ['SB', 'CA'] })
        .filter(({ Accountno }) => Accountno !== payingAccount)
        .map((account) => ({
          label: account.Accountno,
          transfer: { ...credited(offeredAccount(account)), payeeName: Qzr.custDetails.custName },
          rows: [['Pay to', account.Accountno]],
        })),
    WITHIN: () =>
      activePayees('W').map(({ nickname, benaccno = '', benacctype }) => ({
        label: `${nickname} - ${benaccno}`,
        transfer: { ToAccNo: benaccno, ToAccType: benacctype, payeeName: nickname },
        rows: [
          ['Pay to', nickname],
          ['Account number', benaccno],
        ],
      })),
  },
  transType: (kind) => kind,
  favouriteType: (kind) => kind,
  remarks: [ifAny(QzrPattern.alphaNumeric, 'Please enter the valid description.')],
});

export const { showPayee, addPayee, validateTransferDiv, transferconf, transferBack, backPressed } = transfer;
export const load_Transfer = transfer.start;

/** The values for one kind of transfer mean nothing for the other. */
export function withinRadioChange(): void {
  clearFields(...Object.values(moneyFields));
  // The receivers belong to the kind as well, so they are offered anew after each switch.
  transfer.offerReceivers();
}
