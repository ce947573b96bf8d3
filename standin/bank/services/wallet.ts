/*
 * Keeps the prepaid cards of each phone with their balances and top-ups, and answers the requests
 * about them. A top-up comes in two steps: a check that changes nothing, then an order that debits
 * the ledger account, raises the balance and records the movement. The statement is read from
 * these records. Sums are counted in hundredths and become text when they go into a reply or a
 * comparison.
 */
import type { ReplyOf, RequestOf } from '../../../src/bank/service.ts';
import {
  checkTopUp,
  fetchCardBalance,
  fetchWalletStatement,
  findWallet,
  isOwn,
  listCards,
  registerWallet,
  removeWalletCard,
  topUpCard,
  transactionKinds,
  type WalletCard,
  type WalletTransaction,
} from '../../../src/bank/wallet.ts';
import { writeDate } from '../../../src/runtime/formats/dates.ts';
import { hundredths, plainAmount } from '../../../src/shell/amounts/moneySums.ts';
import { accountOf, agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { debit, findAccount } from '../ledger.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

interface Purse {
  card: WalletCard;
  /**
   * In hundredths, so 350_00 stands for 350.00.
   */
  balance: number;
  /**
   * The newest comes first. The exact moment is kept beside the written date, because the
   * statement selects by it.
   */
  topUps: (WalletTransaction & { day: Date })[];
}

const purse = (type: string, cardName: string, cardId: string, mobileNo: string, balance = 0): Purse => ({
  card: { cardName, type, cardId, mobileNo },
  balance,
  topUps: [],
});

/** The customer can top up another person's wallet before having one. */
const purses = perPhone(() => [purse('beneficiary', 'Kiran Rao', '6070930014478215', '9845098450', 350_00)]);

/**
 * Leaves out balances and top-ups, which replies with cards don't carry. The order is that of the
 * purses, so an index found here is valid there too.
 */
const cardsOf = (phone: Phone) => purses(phone).map(({ card }) => card);

/** The most that a wallet may hold. */
const most = 10_000_00;

/**
 * Registering again adds nothing once isOwn finds a card, and the reply is the same list. A new
 * own card goes to the front.
 */
function register(phone: Phone): ReplyOf<typeof registerWallet> {
  const { name, mobile } = phone.customer;
  if (!cardsOf(phone).some(isOwn)) purses(phone).unshift(purse('self', name, '6070930025513864', mobile));
  return { status: 'success', code: '0', response: cardsOf(phone) };
}

function remove(phone: Phone, id: string): ReplyOf<typeof removeWalletCard> {
  const index = cardsOf(phone).findIndex(({ cardId }) => cardId === id);
  // Without this return, splice would get -1 and remove the last purse instead.
  if (index < 0) return { status: 'failure', code: '1', message: 'This card was removed already.' };
  purses(phone).splice(index, 1);
  return { status: 'success', code: '0', response: cardsOf(phone) };
}

/**
 * Moves no money. The account is tested before the wallet's limit, so a sum that breaks both rules
 * is refused for the account.
 */
function mayTopUp(
  { AvlBal: { AcctNum, tranAmount, cardBalance } }: RequestOf<typeof checkTopUp>,
  phone: Phone,
): ReplyOf<typeof checkTopUp> {
  const amount = hundredths(tranAmount);
  // Both refusals carry the wallet's limit as the amount, not the sum that was asked for.
  const refused = (errorcode: string) => ({ response: 'failure', errorcode, amount: plainAmount(most) });
  if (amount > findAccount(phone.ledger, AcctNum).balance) return refused('QZR-FTVAL-005');
  // Reaching the limit exactly is allowed. With 350.00 on the card, 9,650.00 passes and 9,700.00
  // is refused, as 35,000 + 970,000 hundredths is more than 1,000,000.
  if (amount + hundredths(cardBalance) > most) return refused('QZR-FTVAL-006');
  return { response: 'success' };
}

function topUp(request: RequestOf<typeof topUpCard>, phone: Phone): ReplyOf<typeof topUpCard> {
  const { FromAcc, TranAmt, cardId } = request;
  const found = purses(phone).find(({ card }) => card.cardId === cardId);
  const payer = accountOf(phone, FromAcc);
  // The request repeats details of payer and card, and they are compared with what is stored now.
  // For an unknown card the expected card details are undefined.
  agree(request, {
    UserId: phone.customer.id,
    FromAccType: payer.Flg,
    productCode: payer.ProductCode,
    cardName: found?.card.cardName,
    cardMobileNo: found?.card.mobileNo,
    cardBalance: found && plainAmount(found.balance),
  });
  const amount = hundredths(TranAmt);
  const day = new Date();
  const done = { transUrnNo: `PZ${String(day.getTime()).slice(-9)}`, exectime: day.toLocaleString('en-IN') };
  // Tests the limit again, this time with the purse's own balance. It has to stand before the
  // debit, so that a failed top-up costs the account nothing.
  if (!found || found.balance + amount > most) {
    return { status: 'failure', error: 'transfer failed', ...done };
  }
  // Comes before the purse is changed, so an exception here would leave balance and records as
  // they were.
  debit(phone.ledger, FromAcc, amount, `Wallet of ${found.card.cardName}`);
  found.balance += amount;
  found.topUps.unshift({
    day,
    transactionDate: writeDate(day, 'dd MMM yyyy'),
    description: `From account ${FromAcc}`,
    amount: plainAmount(amount),
  });
  return { status: 'success', ...done };
}

/** The cards never pay for anything here, so only top-ups are listed. */
function listTransactions(
  query: RequestOf<typeof fetchWalletStatement>,
  phone: Phone,
): ReplyOf<typeof fetchWalletStatement> {
  const { mobileNo, walletNumber, startDate, endDate, tranType } = query;
  // Mobile number and card number must belong to the same purse.
  const found = purses(phone).find(({ card }) => card.mobileNo === mobileNo && card.cardId === walletNumber);
  if (!found) return { response: { status: 'failure' } };
  const from = new Date(startDate);
  const to = new Date(endDate);
  // Moves the end on by a day, and the filter below takes what lies before it, so top-ups made
  // during the last day are included.
  to.setDate(to.getDate() + 1);
  // Another kind of transaction leaves an empty list.
  const transactions = tranType === transactionKinds.topUps ? found.topUps : [];
  const currentTransactions = transactions.filter(({ day }) => day >= from && day < to);
  // A period without top-ups is answered with an empty text instead of an empty list, while an
  // unknown card is a failure.
  return { response: currentTransactions.length > 0 ? { status: 'success', currentTransactions } : '' };
}

export const searchable: Searchable[] = [
  { name: 'Prepaid wallet', action: 'Pelzoa Wallet', words: 'prepaid card top up load money family' },
];

export const services: Services = {
  'OnUsWalletAPI_Register validate': answers(findWallet, (_request, phone) =>
    cardsOf(phone).some(isOwn)
      ? { status: 'success', code: '0', response: cardsOf(phone) }
      : { status: 'success', code: '1' },
  ),
  'OnUsWalletAPI_Register register': answers(registerWallet, (_request, phone) => register(phone)),
  'OnUsWalletAPI_ManageBeneficiary FETCHCARDS': answers(listCards, (_request, phone) => ({
    status: 'success',
    code: '0',
    response: cardsOf(phone),
  })),
  'OnUsWalletAPI_ManageBeneficiary DELETECARD': answers(removeWalletCard, ({ cardId }, phone) =>
    remove(phone, cardId),
  ),
  OnUsWalletAPI: answers(fetchCardBalance, ({ PZWalletReq }, phone) => {
    // The mobile number comes with a prefix, which has to go before it can equal the number on a
    // card.
    const mobile = PZWalletReq.Request['ns2:cardQuery'].replace('onusx', '');
    const found = purses(phone).find(({ card }) => card.mobileNo === mobile);
    return {
      PZWalletRes: found
        ? { Status: '0', Response: { cardBalance: plainAmount(found.balance) } }
        : { Status: '1', ErrorMessage: 'There is no card for this mobile number.' },
    };
  }),
  AvlBalServerValidation: answers(checkTopUp, mayTopUp),
  ThreeFactorAuth_PZWallet_Recharge: authorised(topUpCard, topUp),
  PZwallet_StatementView: answers(fetchWalletStatement, listTransactions),
};
