/*
 * Loads the wallet's cards and runs what the customer can do with them: see a balance, top up,
 * remove a card, add one or open statements. The records shown are kept in one array. Handlers
 * look up the tapped record, and a balance is written into it before the list is filled again.
 */
import { isOwn, removeWalletCard, typeOf, type WalletCard } from '../../bank/wallet.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { openScreen, returnTo } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { openWallet } from './entries.ts';
import { askCardBalance, type ShownCard, shownCard, walletCards } from './shared/cards.ts';
import { cardTopUp } from './shared/screens.ts';

export async function paintDashboardCardList(): Promise<void> {
  // Registered before the request, so it holds even if the first load fails.
  showAgain('walletCards', paintDashboardCardList);
  const cards = await walletCards.latest();
  if (cards) paintCards(cards);
  else listFailed('walletCards');
}

export { paintDashboardCardList as load_PZWallet_Dashboard };

/** A wallet card, with its balance once the customer has asked for it. */
export type CardWithBalance = ShownCard & { shownType: string; look: string; balance?: string };

/**
 * The very objects given to the list. Their identity matters, because checkBalance finds a card's
 * position by indexOf.
 */
let shown: CardWithBalance[] = [];

/**
 * Builds fresh records without balances, so a new load drops those the customer had asked for.
 */
function paintCards(cards: WalletCard[]): void {
  shown = cards.map((card) => ({ ...shownCard(card), shownType: `(${typeOf(card)})`, look: typeOf(card) }));
  fillList('walletCards', shown);
}

export async function checkBalance(control: Element): Promise<void> {
  const card = recordOf<CardWithBalance>(control);
  if (!card.mobileNo) return;
  const balance = await askCardBalance(card.mobileNo, shown.indexOf(card));
  // Without a reply the record keeps what it showed before.
  if (balance === undefined) return;
  card.balance = rupees(balance);
  // The balance takes the place of the button that asked for it.
  card.look = 'self known';
  fillList('walletCards', shown);
}

/** Opens the top-up of a card. */
export function cardListClicked(control: Element): void {
  const tapped = recordOf<CardWithBalance>(control);
  const { cardName, cardId, mobileNo: cardMobno } = tapped;
  const card = { cardName, cardType: typeOf(tapped), cardId, cardMobno };
  // A top-up needs the name, type, id and mobile number. A single empty one, such as a missing
  // cardId, gives the message instead of opening the screen.
  if (Object.values(card).every(Boolean)) cardTopUp.open(card);
  else void tell('PLQ-ERROR', 'Something went wrong while fetching the details.Please try again later');
}

export async function deleteBeneficiary(control: Element): Promise<void> {
  const card = recordOf<CardWithBalance>(control);
  const { cardId, mobileNo: MobileNo, cardName } = card;
  // Both values identify the card in the order, so this is checked before the customer is asked
  // anything.
  if (!cardId || !MobileNo) {
    await tell('PLQ-INFORMATION', 'CardId and mobile number cant be null');
    return;
  }
  const question = isOwn(card)
    ? 'Do you want to de-link your wallet from Mavro?'
    : `Do you want to remove ${cardName}'s card?`;
  if (!(await ask(question))) return;
  // The reply carries the cards that remain. A missing or empty list counts as none left and leads
  // to the landing page; with one or more left the customer stays here.
  const removed = await orderAtOnce(
    removeWalletCard,
    { action: 'DELETECARD', cardId, MobileNo },
    {
      kind: 'change',
      seenIn: ['your cards', openWallet],
      done: isOwn(card)
        ? 'Your wallet is successfully de-linked from Mavro'
        : 'Beneficiary deleted successfully.',
    },
  );
  // That was the last card.
  if (removed && !removed.reply.response?.length) returnTo('LandingPage');
}

export const launchAddWallet = (): void => openScreen('PZWallet_AddBeneficiary');

export function launchViewStatement(): void {
  // Reads the cards already known and makes no request. If none are known yet, the outcome is the
  // same as having no card of one's own.
  if (walletCards.known()?.some(isOwn)) openScreen('PZWallet_ViewStatementMenu');
  else void tell('PLQ-INFORMATION', 'Cannot view statement', { title: 'You have no card of your own' });
}
