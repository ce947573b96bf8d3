import { isOwn, removeWalletCard, typeOf, type WalletCard } from '../../bank/wallet.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { orderAtOnce } from '../../kit/order/orderAtOnce.ts';
import { getRowElement, placeOf } from '../../runtime/data/rowElements.ts';
import { rupees } from '../../shell/amountTexts.ts';
import { ask, tell } from '../../shell/question.ts';
import { showAgain } from '../../shell/records.ts';
import { openScreen, returnTo } from '../../shell/screens.ts';
import { openWallet } from './entries.ts';
import { askCardBalance, shownCard, walletCards } from './shared/cards.ts';
import { cardTopUp } from './shared/screens.ts';

export async function paintDashboardCardList(): Promise<void> {
  showAgain('walletCards', paintDashboardCardList);
  const cards = await walletCards.latest();
  if (cards) paintCards(cards);
  else listFailed('walletCards');
}

export { paintDashboardCardList as PZWallet_Dashboard_Shown };

function paintCards(cards: WalletCard[]): void {
  fillList(
    'walletCards',
    cards.map((card) => ({ ...shownCard(card), shownType: `(${typeOf(card)})` })),
  );
  for (const [row, card] of cards.entries()) {
    const element = getRowElement('walletCards', row)!;
    element.querySelector<HTMLElement>('.wallet-type')!.dataset.type = typeOf(card);
    showBalance(element, undefined);
    // Customers see the balance of their own cards only.
    balanceLink(element).classList.toggle('dispnone', !isOwn(card));
  }
}

const balanceLink = (row: Element): Element => row.querySelector('.wallet-tools > .button')!;

/** The balance replaces the button that requests it. */
function showBalance(row: Element, balance: string | undefined): void {
  const isKnown = balance !== undefined;
  row.querySelector('output')!.textContent = isKnown ? rupees(balance) : '';
  row.querySelector('.wallet-balance')!.classList.toggle('dispnone', !isKnown);
  balanceLink(row).classList.toggle('dispnone', isKnown);
}

export async function checkBalance(control: Element): Promise<void> {
  const { mobileNo } = recordOf<WalletCard>(control);
  const element = control.closest('li')!;
  if (!mobileNo) return;
  const balance = await askCardBalance(mobileNo, placeOf(element).row);
  if (balance !== undefined) showBalance(element, balance);
}

/** Opens the top-up of a card. */
export function cardListClicked(control: Element): void {
  const tapped = recordOf<WalletCard>(control);
  const { cardName, cardId, mobileNo: cardMobno } = tapped;
  const card = { cardName, cardType: typeOf(tapped), cardId, cardMobno };
  if (Object.values(card).every(Boolean)) cardTopUp.open(card);
  else void tell('PLQ-ERROR', 'Something went wrong while fetching the details.Please try again later');
}

export async function deleteBeneficiary(control: Element): Promise<void> {
  const card = recordOf<WalletCard>(control);
  const { cardId, mobileNo: MobileNo, cardName } = card;
  if (!cardId || !MobileNo) {
    await tell('PLQ-INFORMATION', 'CardId and mobile number cant be null');
    return;
  }
  const question = isOwn(card)
    ? 'Do you want to de-link your wallet from Mavro?'
    : `Do you want to remove ${cardName}'s card?`;
  if (!(await ask(question))) return;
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
  if (removed && !removed.reply.response?.length) returnTo('LandingPage');
}

export const launchAddWallet = (): void => openScreen('PZWallet_AddBeneficiary');

export function launchViewStatement(): void {
  if (walletCards.known()?.some(isOwn)) openScreen('PZWallet_ViewStatementMenu');
  else void tell('PLQ-INFORMATION', 'Cannot view statement');
}
