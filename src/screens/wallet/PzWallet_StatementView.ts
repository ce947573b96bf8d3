import { transactionKinds } from '../../bank/wallet.ts';
import { fillList } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { wallet } from './shared/records.ts';

export function PzWallet_StatementView_Shown(): void {
  const { ViewStatementmenu: query, saleTransactionArr, rechargeTransactionArr } = wallet();
  if (!query) return;
  const isPaid = query.tranType === transactionKinds.payments;
  setText('header_title', isPaid ? 'Payments' : 'Top-ups');
  paintRows('statementRows', [
    ['Card', query.walletNumber],
    ['From', momentText(query.fromDate)],
    ['To', momentText(query.toDate)],
  ]);
  const transactions = (isPaid ? saleTransactionArr : rechargeTransactionArr) ?? [];
  fillList(
    'walletStatement',
    transactions.map((transaction) => ({
      ...transaction,
      [isPaid ? 'debit' : 'credit']: transaction.amount,
    })),
  );
}

export const backPressed = wayBack({ screen: 'PZWallet_ViewStatementMenu' });
