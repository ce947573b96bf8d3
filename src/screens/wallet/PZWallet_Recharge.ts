import { rejected } from '../../bank/paid.ts';
import { checkTopUp, isOwn, topUpCard } from '../../bank/wallet.ts';
import { offerPayers } from '../../kit/accounts/chooser.ts';
import { offerRecords } from '../../kit/carousel/records.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { isAmount, isAtLeast, typedAmount } from '../../kit/rules/amountRules.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { chosenAccount } from '../../shell/accounts/chosen.ts';
import { getFTlimit } from '../../shell/accounts/limits.ts';
import { rupees, unFormatNumber } from '../../shell/amountTexts.ts';
import { callBank } from '../../shell/callBank.ts';
import { hundredths } from '../../shell/moneySums.ts';
import { tell } from '../../shell/question.ts';
import { askCardBalance, showOnCard } from './shared/cards.ts';
import { wallet } from './shared/records.ts';

interface TopUp {
  fromAccNo: string;
  fromAccType: string;
  fromAccProdCode: string;
  cardName: string;
  cardId: string;
  cardMobileNo: string;
  cardBalance: string;
  amount: string;
}

const transactionType = 'PELZOA';

export const { proceed, restart, leave, backPressed } = orderFlow<TopUp>({
  steps: [
    'form',
    readTopUp,
    isAllowed,
    'confirm',
    order(topUpCard, {
      request: (topUp) => ({
        FromAcc: topUp.fromAccNo,
        UserId: Qzr.custDetails.userId,
        FromAccType: topUp.fromAccType,
        // The bank reads the kind of the account here, and its product below.
        FromProdCode: topUp.fromAccType,
        cardId: topUp.cardId,
        cardName: topUp.cardName,
        cardMobileNo: topUp.cardMobileNo,
        productCode: topUp.fromAccProdCode,
        TranAmt: topUp.amount,
        cardBalance: unFormatNumber(topUp.cardBalance),
        TranType: transactionType,
      }),
      titles: { success: 'Recharge Successful', failure: 'Recharge Failed' },
      kind: 'money',
      refused: ({ reason }) => (isTransferFailed(reason) ? 'result' : 'leave'),
      result: ({ reason }) => (isTransferFailed(reason) ? { reason: '' } : {}),
    }),
    'result',
  ],
  rows: ({ fromAccNo, cardId, cardName, amount }) => [
    ['Card', cardId],
    ['Name', cardName],
    ['Pay from', fromAccNo],
    ['Amount', rupees(amount), { total: true }],
  ],
  exit: { screen: 'PZWallet_Dashboard' },
});

/** The wallet has refused the money. The bank's text gives no reason. */
const isTransferFailed = (reason: string | undefined): boolean => reason === rejected;

export async function PZWallet_Recharge_Shown(): Promise<void> {
  const card = wallet().selectedCardObj;
  if (!card) {
    leave();
    return;
  }
  const { cardName, cardType: type, cardId, cardMobno: mobileNo } = card;
  offerRecords('toppedCard', [{ cardName, type, cardId, mobileNo }]);
  // The bank needs the card's balance, even if the customer may not see it.
  card.cardBalance = await askCardBalance(mobileNo, 0);
  if (isOwn({ type })) showOnCard('toppedCard', 0, rupees(card.cardBalance));
  if (await offerPayers('FromAccRow', { refused: leave })) void getFTlimit(transactionType);
}

async function readTopUp(): Promise<TopUp | undefined> {
  const { cardName = '', cardId = '', cardMobno = '', cardBalance = '' } = wallet().selectedCardObj ?? {};
  const account = chosenAccount('FromAccRow');
  const amount = typedAmount('rechargeAmount');
  const isRight = checkField('rechargeAmount', amount, [
    [(typed) => isAmount(typed) && isAtLeast(100)(typed), 'Please enter a valid recharge amount.'],
  ]);
  const topUp = {
    fromAccNo: account?.AccountNo ?? '',
    fromAccType: account?.Flg ?? '',
    fromAccProdCode: account?.ProductCode ?? '',
    cardName,
    cardId,
    cardMobileNo: cardMobno,
    cardBalance,
    amount,
  };
  const { amount: _typed, ...known } = topUp;
  if (!Object.values(known).every(Boolean)) {
    await tell('PLQ-ERROR', 'Something went wrong while fetching the details');
    return undefined;
  }
  if (!isRight) return undefined;
  if (hundredths(amount) > hundredths(account!.BalanceAvail)) {
    await tell('PLQ-ERROR', 'Please select another account as the following has insuficcient funds');
    return undefined;
  }
  return topUp;
}

async function isAllowed({ fromAccNo, amount, cardBalance }: TopUp): Promise<boolean> {
  const AvlBal = { AcctNum: fromAccNo, tranAmount: amount, cardBalance, transactionType };
  return (await callBank(checkTopUp, { AvlBal }, { paint: true })) !== undefined;
}
