/*
 * Tops up a wallet card from one of the customer's accounts. Loading shows the card the screen was
 * given, fetches its balance and offers the accounts. The flow then reads the form, has the bank
 * check the top-up, confirms it and sends the order. The given card object is shared: loading
 * writes the balance into it, and the later steps rely on that.
 */
import { smallestTopUp } from '../../appconfig/bank/wallet.ts';
import { rejected } from '../../bank/paid.ts';
import { checkTopUp, isOwn, topUpCard } from '../../bank/wallet.ts';
import { offerPayers } from '../../kit/accounts/chooser.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { isAmount, isAtLeast, isAtMost } from '../../kit/rules/amountRules.ts';
import { readFields } from '../../kit/rules/rules.ts';
import { chosenAccount } from '../../shell/accounts/chosenAccount.ts';
import type { DebitAccount } from '../../shell/accounts/debit.ts';
import { rupees, withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { maskCard } from '../../shell/formats/masks.ts';
import { showLimitsOf } from '../../shell/payments/limits.ts';
import { tell } from '../../shell/question.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { askCardBalance, shownCard, showOnCard } from './shared/cards.ts';
import { cardTopUp, type ToppedCard } from './shared/screens.ts';

interface TopUp {
  account: DebitAccount;
  card: ToppedCard;
  amount: string;
}

const card = cardTopUp.given();
const transactionType = 'PELZOA';

export const { proceed, restart, leave, backPressed } = orderFlow<TopUp>({
  steps: [
    'form',
    readTopUp,
    isAllowed,
    'confirm',
    order(topUpCard, {
      // The card's balance goes out without its thousands separators, so 1,250.00 becomes 1250.00.
      request: ({ account, card, amount }) => ({
        FromAcc: account.AccountNo,
        UserId: Qzr.custDetails.userId,
        FromAccType: account.Flg,
        // The bank reads the kind of the account here, and its product below.
        FromProdCode: account.Flg,
        cardId: card.cardId,
        cardName: card.cardName,
        cardMobileNo: card.cardMobno,
        productCode: account.ProductCode,
        TranAmt: amount,
        cardBalance: withoutCommas(card.cardBalance),
        TranType: transactionType,
      }),
      titles: { success: 'Recharge Successful', failure: 'Recharge Failed' },
      kind: 'money',
      // Only the outcome marked as rejected is shown as a result; any other refusal leaves the
      // flow.
      refused: ({ reason }) => (reason === rejected ? 'result' : 'leave'),
    }),
    'result',
  ],
  rows: ({ account, card, amount }) => [
    ['Card', maskCard(card.cardId)],
    ['Name', card.cardName],
    ['Pay from', account.AccountNo],
    ['Amount', rupees(amount), { total: true }],
  ],
  exit: { screen: 'PZWallet_Dashboard' },
});

export async function load_PZWallet_Recharge(): Promise<void> {
  // The names change here because the shared card helpers use the field names of the bank's
  // record.
  const { cardName, cardType: type, cardId, cardMobno: mobileNo } = card;
  offerRecords('toppedCard', [shownCard({ cardName, type, cardId, mobileNo })]);
  // The bank needs the card's balance, even if the customer may not see it.
  card.cardBalance = await askCardBalance(mobileNo, 0);
  // Position 0 is the only card in the chooser.
  if (isOwn({ type })) showOnCard('toppedCard', 0, rupees(card.cardBalance));
  // Limits are asked for only when there are accounts to pay from, and nothing waits for them.
  if (await offerPayers('FromAccRow', { refused: leave })) void showLimitsOf(transactionType);
}

async function readTopUp(): Promise<TopUp | undefined> {
  const account = chosenAccount('FromAccRow');
  const isTopUp = (typed: string) => isAmount(typed) && isAtLeast(smallestTopUp)(typed);
  const typed = readFields({
    amount: ['rechargeAmount', [isTopUp, 'Please enter a valid recharge amount.']],
  });
  // Comes after the fields are read, so a wrong amount is marked even when details are missing. It
  // also stops a customer who goes on before the balance has arrived.
  if (!card.cardBalance || !account?.Flg || !account.ProductCode) {
    await tell('PLQ-ERROR', 'Something went wrong while fetching the details');
    return undefined;
  }
  if (!typed) return undefined;
  // With 500 available, an amount of 600 ends here and the customer is told to pick another
  // account.
  if (!isAtMost(account.BalanceAvail)(typed.amount)) {
    await tell('PLQ-ERROR', 'Please select another account as the following has insuficcient funds');
    return undefined;
  }
  return { account, card, ...typed };
}

async function isAllowed({ account, card, amount }: TopUp): Promise<boolean> {
  const { cardBalance = '' } = card;
  const AvlBal = { AcctNum: account.AccountNo, tranAmount: amount, cardBalance, transactionType };
  // Any reply lets the top-up go on; only the lack of one stops it.
  return (await callBank(checkTopUp, { AvlBal })) !== undefined;
}
