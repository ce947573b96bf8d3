/*
 * Opens the customer's card list for one of three purposes and keeps the selected card in step
 * with the carousel. Opening fetches the list, sets the heading and buttons for the purpose, fills
 * the carousel and selects the first card. Each later turn selects another card, then asks the
 * bank for its fuller record. The selection lives in card.ts, where the PIN, conversion and card
 * number requests read it.
 */
import { fetchVirtualCard, fetchVirtualCards, type VirtualCard } from '../../bank/virtualCard.ts';
import { makeCarousel } from '../../kit/carousel/carousel.ts';
import { fillList } from '../../kit/list/list.ts';
import { paintRows } from '../../kit/rows/rows.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { cardInView, setCardInView, virtualCardFace } from './card.ts';
import { hideSecrets } from './secrets.ts';
import type { OpeningMode } from './shared/screens.ts';
import { askVirtualCard } from './shared/service.ts';
import { backHome, views } from './views.ts';

type Purpose = Extract<OpeningMode, 'VIEWVCARD_ICON' | 'PINVCARD_ICON' | 'CONVERTVCARD_ICON'>;

/**
 * One analytics step per purpose, reported before the bank is asked, so a click counts even if no
 * list comes back.
 */
const events: Record<Purpose, string> = {
  VIEWVCARD_ICON: 'virtual_db_view_click',
  PINVCARD_ICON: 'virtual_db_setorreset_pin_click',
  CONVERTVCARD_ICON: 'virtual_db_convert_to_physical_card_click',
};

export async function openVirtualCards(purpose: Purpose): Promise<void> {
  reportStep(events[purpose]);
  const answer = await askVirtualCard(
    fetchVirtualCards,
    {},
    {
      noRecords: () => tell('PLQ-INFORMATION', 'You have no virtual debit card yet.'),
      afterFailure: backHome,
    },
  );
  const cards = answer?.FinalResponse?.CardDetails;
  // Without a list the view stays as it was; the call's own options have dealt with the customer.
  if (!cards) return;
  const isConversion = purpose === 'CONVERTVCARD_ICON';
  const welcome = `Welcome, ${Qzr.custDetails.custName}`;
  setText('customer_nm', isConversion ? 'Convert to Physical Debit Card' : welcome);
  // Viewing shows neither button, a PIN shows only the first and a conversion only the second.
  showIf(purpose === 'PINVCARD_ICON', 'SetPINconfirm');
  showIf(isConversion, 'convertCard');
  fillList('virtualCards', cards.map(virtualCardFace));
  show(cards[0]);
  views.show('cards');
  await makeCarousel(document.querySelector<HTMLElement>('#virtualCards_list_div')!, {
    made: (carousel) =>
      carousel.on('slideChange', () => {
        // The slides were filled from this array in the same order, so the active index picks the
        // matching card.
        const card = cards[carousel.activeIndex];
        // Picking the selected card from their list counts as a turn.
        if (card.referenceNumber !== cardInView()?.referenceNumber) void turnTo(card);
      }),
  });
}

function show(card: VirtualCard): void {
  hideSecrets();
  setCardInView(card);
  paintRows('virtualCardRows', [
    ['Account', card.AccountNumber],
    ['Name on the card', card.NameOnCard],
    ['Valid till', momentText(card.expiryDate)],
  ]);
}

/** Selects the card that the customer turned to. The bank may know more about it than the list does. */
async function turnTo(card: VirtualCard): Promise<void> {
  show(card);
  const { referenceNumber, AccountNumber: accountNumber, ProxyNumber: proxyNumber } = card;
  const answer = await askVirtualCard(fetchVirtualCard, { referenceNumber, accountNumber, proxyNumber });
  // Empty fields are dropped so that they can't overwrite what the list knew: a blank NameOnCard
  // in the answer leaves the list's name standing.
  const known = Object.entries(answer?.CardDetails?.[0] ?? {}).filter(([, text]) => text);
  // The customer may have turned on while the bank answered. The identity check then drops the
  // late answer. A merged card is a new object, which is why the slide handler compares reference
  // numbers instead.
  if (known.length > 0 && cardInView() === card) show({ ...card, ...Object.fromEntries(known) });
}
