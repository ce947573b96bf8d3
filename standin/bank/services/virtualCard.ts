/*
 * Answers requests about virtual debit cards from a list kept for each phone, which starts with
 * two cards. A new card takes two steps: the VALIDATE service remembers the account, variant and
 * name, and the order to issue is then compared with them. The issued card joins the list here and
 * is also passed to the module of the other debit cards. Later requests find a card by its
 * reference number and compare their remaining fields with it.
 */
import type { RequestOf } from '../../../src/bank/service.ts';
import {
  checkAccount,
  checkOpen,
  convertCard,
  fetchDispatch,
  fetchDispatchAccounts,
  fetchOffer,
  fetchVirtualCard,
  fetchVirtualCards,
  issueCard,
  revealCard,
  setVirtualCardPin,
  type VirtualCard,
} from '../../../src/bank/virtualCard.ts';
import { agree } from '../agree.ts';
import { authorised } from '../authorised.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';
import { addCard, setPin } from './cards.ts';

const accounts = ['50100012345678', '50100087654321'];
const maxima = { MaxTxnLimit: '50,000' };

/**
 * The number has to be new among the phone's cards, because the reference, the proxy number and
 * the last four digits all follow from it. Number 3 gives VR3, PX3 and a masked number that ends
 * in 3103.
 */
function newCard(phone: Phone, number: number, cardVariant: string, AccountNumber: string): VirtualCard {
  return {
    maskedCardNumber: `XXXXXXXXXXXX${3100 + number}`,
    expiryDate: '11/31',
    NameOnCard: phone.customer.name.toUpperCase(),
    cardVariant,
    AccountNumber,
    referenceNumber: `VR${number}`,
    ProxyNumber: `PX${number}`,
  };
}

const cards = perPhone((phone) => [
  newCard(phone, 1, 'VISA CARD', accounts[0]),
  newCard(phone, 2, 'RUPAY CARD', accounts[1]),
]);

/** The card that the bank has allowed. */
const checked = perPhone(() => ({ order: {} as Partial<RequestOf<typeof issueCard>['Request']> }));

/**
 * Gives undefined for a reference that no card has, so each caller decides what to answer then.
 */
const cardOf = (phone: Phone, number: string) =>
  cards(phone).find(({ referenceNumber }) => referenceNumber === number);

const done = { Status: 'Success', StatusCode: '0', ErrorMessage: '' };
const unknown = { Status: 'failure', StatusCode: '1', ErrorMessage: 'There is no such card.' };

export const searchable: Searchable[] = [
  {
    name: 'New or virtual debit card',
    action: 'Virtual Debit Card',
    words: 'new card, online card cvv, track a card',
  },
];

/** The virtual debit cards. */
export const services: Services = {
  VirtualDebitCardInit: answers(checkOpen, () => ({ status: 'success', StatusCode: '0' })),
  'VirtualDebitCardInit APPLY': answers(fetchOffer, (_request, phone) => ({
    ...done,
    Response: {
      AccountNumbers: accounts.join(),
      CardVariant: 'VISA CARD,RUPAY CARD,MASTER CARD',
      CustomerName: phone.customer.name,
    },
  })),
  'VirtualDebitCardInit VALIDATE': answers(checkAccount, ({ AccountNo, CardType, CustomerName }, phone) => {
    // The check calls the variant CardType, the order calls it CardVarient. It is stored under the
    // order's name so that the two can be compared field by field. Another check replaces what was
    // remembered.
    checked(phone).order = { AccountNo, CardVarient: CardType, CustomerName };
    return done;
  }),
  VirtualDebitCardThreeFactorAuth: authorised(issueCard, ({ Request }, phone) => {
    // The name stands after the spread, so the phone's own customer name replaces the one given at
    // the check.
    agree(Request, { ...checked(phone).order, CustomerName: phone.customer.name });
    // Cards are added here but not taken away, so the length plus one is a free number: after the
    // first two comes 3.
    const card = newCard(phone, cards(phone).length + 1, Request.CardVarient, Request.AccountNo);
    cards(phone).push(card);
    const { referenceNumber: enid, maskedCardNumber: mcn, expiryDate: exp, NameOnCard: cnm } = card;
    // The other list has its own short field names and keeps just the first letter of the variant,
    // "V" for "VISA CARD".
    addCard(
      phone,
      { enid, mcn, exp, cnm, bt: card.cardVariant[0], variant: 'Virtual card' },
      Request.AccountNo,
    );
    return {
      ...done,
      ...maxima,
      Maskedcardnumber: card.maskedCardNumber,
      Expirydate: card.expiryDate,
      AccountHolderName: card.NameOnCard,
      CardVarient: card.cardVariant,
      ReferenceNum: card.referenceNumber,
      AccountNumber: card.AccountNumber,
    };
  }),
  VirtualDebitCardFetchAPI: answers(fetchVirtualCards, (_request, phone) => ({
    ...done,
    Status: 'success',
    FinalResponse: { AccountNo: accounts[0], CardDetails: cards(phone) },
  })),
  VirtualDebitCardSwipeDetails: answers(fetchVirtualCard, (asked, phone) => {
    const card = cardOf(phone, asked.referenceNumber);
    agree(asked, { accountNumber: card?.AccountNumber, proxyNumber: card?.ProxyNumber });
    // The later Status replaces the capitalised one from the spread. The card travels in a list
    // that has one entry, or none for an unknown reference.
    return { ...done, Status: 'success', CardDetails: card ? [card] : [] };
  }),
  VirtualDebitCardCVVTwoFactorAuth: authorised(revealCard, ({ Request }, phone) => {
    const card = cardOf(phone, Request.RefNum);
    // Has to come before the comparison, which reads the card's account.
    if (!card) return unknown;
    agree(Request, { AccountNo: card.AccountNumber });
    // Ends in the same four digits as the masked number, so the two can be matched: the first card
    // gives 4363 9012 3456 3101.
    const CardNumber = `4363 9012 3456 ${card.maskedCardNumber.slice(-4)}`;
    return { ...done, Response: { CardNumber, CVVValue: '739' } };
  }),
  VirtualDebitCardSetPinThreeFactorAuth: authorised(setVirtualCardPin, (request, phone) =>
    setPin(
      request,
      phone,
      cards(phone).map(({ maskedCardNumber }) => maskedCardNumber),
    ),
  ),
  ConvertPhysicalDebitCardTwoFactorAuth: authorised(convertCard, ({ Request }, phone) => {
    const card = cardOf(phone, Request.RefNum);
    if (!card) return unknown;
    agree(Request, { AccountNo: card.AccountNumber, ProxyNumber: card.ProxyNumber });
    // The order is compared and confirmed, but the list stays as it was, so the card is still
    // found afterwards.
    return done;
  }),
  VirtualDebitCardDispatchAPI: answers(fetchDispatch, ({ AccountNumber }) => ({
    ...done,
    Status: 'success',
    FinalResponse: {
      dispatchAPIResponse: {
        DispatchStatus: AccountNumber === accounts[0] ? 'In transit' : 'Delivered',
        CourierName: 'Speed Post',
        CourierNumber: 'EB123456789IN',
      },
    },
  })),
  'VirtualDebitCardDispatchAPI dispatch': answers(fetchDispatchAccounts, () => ({
    ...done,
    Status: 'success',
    AccountListResponse: accounts.map((AccountNumber) => ({ AccountNumber })),
  })),
};
