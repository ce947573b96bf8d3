import type { AccountRecord } from '../../../bank/accounts.ts';
import { listPayingCards, type PayingCard } from '../../../bank/bharatQr.ts';
import type { Balances, CheckedPayment } from '../../../bank/funds.ts';
import { rejected } from '../../../bank/paid.ts';
import type { Notice } from '../../../bank/service.ts';
import { tellRefusal } from '../../../kit/authorise/sendOnce.ts';
import { fillField } from '../../../kit/field/values.ts';
import { checkFunds } from '../../../kit/order/balance.ts';
import { type OrderStep, orderFlow } from '../../../kit/order/order.ts';
import { pick } from '../../../kit/picker/picker.ts';
import type { Row } from '../../../kit/rows/rows.ts';
import { ifAny, readFields } from '../../../kit/rules/rules.ts';
import { setText } from '../../../runtime/page/text.ts';
import { markField } from '../../../runtime/validation/marks.ts';
import {
  type DebitAccount,
  findAccounts,
  notAllowed,
  offeredAccount,
} from '../../../shell/accounts/debit.ts';
import { money, rupees } from '../../../shell/amounts/amountTexts.ts';
import { hundredths, plainAmount } from '../../../shell/amounts/moneySums.ts';
import { showLimitsOf } from '../../../shell/payments/limits.ts';
import type { Payer } from '../../../shell/payments/payer.ts';
import { tell } from '../../../shell/question.ts';
import { fetchRecords } from '../../../shell/requests/fetchRecords.ts';
import { brandOf, shownNumber } from './cards.ts';
import type { Merchant } from './merchant.ts';
import { leaveShop, readShopAmount, shop, showShop } from './shop.ts';

/** A payment to a shop, with the balances that the bank sends. */
export interface ShopPayment extends Balances {
  merchant: Merchant;
  card: PayingCard;
  account: DebitAccount;
  amount: string;
  message: string;
}

type Reported = 'check' | 'confirm' | 'success' | 'failure';

/** What happens after the answer, with or without a login. */
type Answered = Pick<OrderStep<ShopPayment>, 'titles' | 'refused' | 'afterFailure' | 'result'> & {
  kind: 'money';
};

/** What differs between a customer who has logged in and one who has only unlocked their accounts. */
interface Kind {
  payer(): Payer;
  accounts(): AccountRecord[];
  /**
   * The relations to an account that allow payments from it; an empty list if all do. Returns undefined after telling
   * the customer why they didn't arrive.
   */
  relations?(): Promise<string[] | undefined>;
  /** Before login: the proof that unlocks the accounts. */
  unlock?: OrderStep<ShopPayment>;
  /** The order that pays, with these rules. */
  send(rules: Answered): OrderStep<ShopPayment>;
  paid: string;
  /** Starts another try after a refusal. By default, that is on the confirmation. */
  again?(): void;
  report?(step: Reported): void;
}

/** Pays a shop from the account behind a debit card. Returns the operations of the screen, a `PaymentPage`. */
export function shopPayment({ payer, accounts, relations, unlock, send, paid, again, report }: Kind) {
  /** The customer's cards. Empty until they arrive. */
  let cards: PayingCard[] = [];
  let payable: DebitAccount[] = [];
  let chosen: Pick<ShopPayment, 'card' | 'account'> | undefined;

  const flow = orderFlow<ShopPayment>({
    steps: [
      'form',
      readForm,
      (payment) => {
        report?.('check');
        return checkFunds(fundsOf(payment, payer()));
      },
      ...(unlock ? [unlock] : []),
      () => {
        report?.('confirm');
        return true;
      },
      'confirm',
      send({
        kind: 'money',
        titles: { success: paid, failure: 'Payment Failed' },
        refused(outcome) {
          // This refusal is final. After any other, the customer can try again.
          if (outcome.reason === rejected) return 'result';
          return again ? () => tellRefusal(outcome).then(again) : 'back';
        },
        afterFailure: again,
        result({ verdict }, payment) {
          report?.(verdict === 'success' ? 'success' : 'failure');
          // A failed payment takes no money.
          const spent = verdict === 'failure' ? hundredths(payment.amount) : 0;
          const balance = hundredths(payment.remAvlBal) + spent;
          // The bank doesn't always send the balance.
          const known = Number.isNaN(balance) ? '' : plainAmount(balance);
          return { rows: rowsOf(payment, known) };
        },
      }),
      'result',
    ],
    rows: (payment) => rowsOf(payment, payment.tranAvlBal),
    exit: leaveShop,
    async renew() {
      again?.();
      return !again;
    },
  });

  async function start(entered?: string): Promise<void> {
    showShop(entered);
    await fetchCards();
  }

  async function fetchCards(): Promise<boolean> {
    const refuse = async (...notice: Notice) => {
      await tell(...notice);
      leaveShop();
      return false;
    };
    const allowed = relations ? await relations() : [];
    if (!allowed) return false;
    const reply = await fetchRecords(listPayingCards, { custId: payer().custId });
    if (!reply) return false;
    cards = reply.cardDetail ?? [];
    if (cards.length === 0)
      return refuse('PLQ-INFORMATION', 'No card available to perform this transaction.');
    if (accounts().length === 0) return refuse(...notAllowed());
    const relationsOf = allowed.length > 0 ? allowed : undefined;
    payable = findAccounts({ kinds: ['SB', 'CA'], debit: true, relations: relationsOf }, accounts()).map(
      offeredAccount,
    );
    void showLimitsOf('BQRPAYMENT');
    return true;
  }

  /** The list stays open until the customer selects a card that can pay. */
  async function chooseCard(): Promise<void> {
    // Fetches the cards again if they didn't arrive when the screen opened.
    if (cards.length === 0 && !(await fetchCards())) return;
    for (let card = await pickCard(cards); card; card = await pickCard(cards)) {
      const account = payable.find(({ AccountNo }) => AccountNo === card?.CARD_ACCT_NO);
      if (account) {
        chosen = { card, account };
        fillField('card', shownNumber(card));
        setText('cardAccount', `Pays from account ${account.AccountNo}`);
        return;
      }
      await tell('PLQ-ERROR', 'QR Payment is not allowed for this Card.');
    }
  }

  function readForm(): Partial<ShopPayment> | undefined {
    const typed = readFields({
      card: ['card', [Boolean, 'Please Select Card No.']],
      message: ['message', ifAny(QzrPattern.alphaNumeric, 'Please enter the valid description.')],
    });
    const amount = readShopAmount();
    const { merchantId } = shop();
    markField(document.getElementById('payment__merchantId'), !merchantId);
    if (!typed || !amount || !merchantId) return undefined;
    return { ...chosen, merchant: shop(), amount, message: typed.message };
  }

  return { ...flow, start, chooseCard };
}

const pickCard = (cards: PayingCard[]): Promise<PayingCard | undefined> =>
  pick({
    title: 'Choose a card',
    from: cards,
    show: (card) => ({ title: shownNumber(card), detail: card.PRODUCT ?? '', icon: 'card' }),
  });

function rowsOf({ merchant, card, account, amount, message }: ShopPayment, balance: string): Row[] {
  return [
    ['Pay to', merchant.merchantName],
    ['Merchant ID', merchant.merchantId],
    ['Debit card', shownNumber(card)],
    ['Description', message],
    ['Available balance', money(balance, account.CurrencyCode)],
    ['Amount', rupees(amount), { total: true }],
  ];
}

function fundsOf({ merchant, account, amount }: ShopPayment, { userId }: Payer): CheckedPayment {
  return {
    custId: userId,
    fromAcctNum: account.AccountNo,
    fromprodcode: account.ProductCode ?? '',
    toAcctNum: merchant.merchantId,
    toprodcode: account.ProductCode ?? '',
    tranAmount: amount,
    channel: 'MOBILE',
    transactionType: 'BQRPAYMENT',
  };
}

/** The request to the payment service. The shop has no account with the bank, so a fixed number stands in for one. */
export function shopPaymentRequest(payment: ShopPayment, { custId, userId, mobile }: Payer) {
  const { merchant, card, account, amount, message } = payment;
  return {
    CustId: custId,
    UserId: userId,
    MobileNo: mobile,
    FromAcc: account.AccountNo,
    FromAccType: account.Flg,
    ToAcc: '123',
    ToAccType: '10',
    TranAmt: amount,
    TranType: 'OWN',
    Remarks: message,
    merchantId: merchant.merchantId,
    merchantName: merchant.merchantName,
    cardNo: card.CARD_NO,
    merchantData: merchant.merchantData,
    cardType: brandOf(card),
    tips: 0,
  };
}
