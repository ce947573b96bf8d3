/*
 * Fills the statement screen from what the menu screen passed to cardStatement.open, without
 * asking the bank again. The transaction type decides both the heading and the side on which every
 * amount appears.
 */
import { transactionKinds, type WalletTransaction } from '../../bank/wallet.ts';
import { fillList } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { maskCard } from '../../shell/formats/masks.ts';
import { cardStatement } from './shared/screens.ts';

/** A transaction, whose amount is either a credit or a debit. */
export type ShownTransaction = WalletTransaction & { credit: string; debit: string };

export function PzWallet_StatementView_Shown(): void {
  const statement = cardStatement.given();
  // Any type other than payments is shown as top-ups.
  const isPaid = statement.tranType === transactionKinds.payments;
  setText('header_title', isPaid ? 'Payments' : 'Top-ups');
  paintRows('statementRows', [
    ['Card', maskCard(statement.walletNumber)],
    ['From', momentText(statement.fromDate)],
    ['To', momentText(statement.toDate)],
  ]);
  // A payment of 250.00 gets an empty credit and a debit of 250.00; a top-up gets the reverse. The
  // original records stay unchanged, as each is copied.
  const shown: ShownTransaction[] = statement.transactions.map((transaction) => ({
    ...transaction,
    credit: isPaid ? '' : transaction.amount,
    debit: isPaid ? transaction.amount : '',
  }));
  fillList('walletStatement', shown);
}

export const backPressed = wayBack({ screen: 'PZWallet_ViewStatementMenu' });
