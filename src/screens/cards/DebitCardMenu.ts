/*
 * Runs the debit card menu: fills the carousel, follows the selected card and starts the actions
 * on it. Loading and each turn of the carousel go through showCard, which records the choice
 * before anything reads it. The list, the selected index and the offers live in the shared card
 * state, which other card screens also use. Leaving the menu forgets the cards.
 */
import { hotlistCard, noChange } from '../../bank/cards.ts';
import { makeCarousel } from '../../kit/carousel/carousel.ts';
import { fillList } from '../../kit/list/list.ts';
import { fetchPromotions, showPromotions } from '../../kit/promotions/row.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { setText } from '../../runtime/page/text.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { ask, tell } from '../../shell/question.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';
import { controlSwitches } from './controlSwitches.ts';
import { openDebitCards } from './entries.ts';
import { cardRequest, fetchCardControl, sendConfirmed, transactionId } from './shared/cardService.ts';
import {
  cardState,
  chooseCard,
  currentCard,
  currentControl,
  forgetCards,
  hasOnlyPin,
  lastFour,
  openForCard,
} from './shared/cards.ts';
import { cardFace } from './shared/face.ts';

const switches = controlSwitches({ bs: 'dbc_cc_cardBlk_option_1' });

export async function load_DebitCardMenu(): Promise<void> {
  setText('customer_nm', Qzr.custDetails.custName);
  const state = cardState();
  fillList('debitCards', (state.dbcDetails ?? []).map(cardFace));
  if (!state.dbcDetails?.length) {
    // A new PIN or a conversion has changed them.
    await openDebitCards();
    // The rest needs a card, as showCard relies on there being a current one.
    return;
  }
  const box = document.querySelector<HTMLElement>('#debitCards_list_div')!;
  void makeCarousel(box, {
    made: (carousel) =>
      carousel.on('slideChange', () => {
        // Picking the selected card from their list counts as a turn.
        if (carousel.activeIndex !== state.cardIndex) void showCard(carousel.activeIndex);
      }),
  });
  // Offers load alongside, so the card's controls don't wait for them.
  void showOffers();
  await showCard(0);
}

async function showOffers(): Promise<void> {
  const state = cardState();
  // Fetches only while the state holds no offers. An empty list counts as fetched, so it isn't
  // requested again.
  state.offers ??= await fetchPromotions('DEBITCARD', { background: true });
  await showPromotions(state.offers, 'DEBITCARD');
}

/** Everything below the cards is about the selected one. */
async function showCard(index: number): Promise<void> {
  // Must come first: currentCard, hasOnlyPin and the switches below all depend on the choice.
  chooseCard(index);
  const card = currentCard()!;
  const isClosed = hasOnlyPin();
  for (const controls of document.querySelectorAll<HTMLElement>('.card-controls')) controls.inert = isClosed;
  switches.paint();
  // Without a token, the service has no settings for such a card.
  if (card.enid || !isClosed) await switches.show();
}

/** A card's settings have no effect while it is blocked. */
async function openSettings(): Promise<void> {
  reportTap('card_settings');
  // Uses the control already known for the card and asks the service only when there is none. If
  // that gives nothing either, the settings stay closed.
  const control = currentControl() ?? (await fetchCardControl());
  if (!control) return;
  switches.paint();
  if (control.bs === '1') await tell('PLQ-ERROR', 'Kindly unblock your card to proceed further');
  else openScreen('DBC_ControlConfiguration');
}

async function debitCardHotList(): Promise<void> {
  reportTap('card_hotlist');
  const card = currentCard()!;
  // A card without a number still gets the question, only without its ending.
  const ending = card.mcn ? ` ending with '${lastFour(card)}'` : '';
  const question = `You are about hotlist debit card${ending}. Card once hotlisted cannot be de-hotlisted. Are you sure to proceed?`;
  if (!(await ask(question))) return;
  // Without a number there is nothing to name in the request, so the customer gets a notice and
  // nothing is sent.
  if (!card.mcn) {
    await tell(...noChange);
    return;
  }
  // A function, because the PIN comes only when sendConfirmed calls it. The time and the
  // transaction ID are made on that call too.
  const body = (PinNo: string) => ({
    ...callEnvelope('0050', {
      SERVICE_TYPE: 'HOTLIST',
      SERVICE_DESCRIPTION: 'DEBIT CARD HOTLIST',
      KEYWORD: 'HOTLIST',
      MESSAGE: `QZRCARD ${lastFour(card)} BLOCK`,
      MOBNO: Qzr.custDetails.mobNo,
      CHANNELNAME: 'EB',
      DATETIMESTAMP: writeDate(bankNow(), 'dd/MM/yyyyTHH:mm:ss'),
    }),
    PinNo,
    custId: Qzr.custDetails.custId,
    DCMRequest: { Request: cardRequest(), TransactionId: transactionId() },
  });
  // An empty answer ends the action here, with no success message.
  const answer = await sendConfirmed(hotlistCard, body, openDebitCards);
  if (!answer) return;
  await tell('PLQ-INFORMATION', openEnvelope(answer));
  // Opens the cards anew instead of going on with the list from before the hotlisting.
  await openDebitCards();
}

export const debitcardmenu = {
  onClickTxnMenu: openForCard,
  openSettings,
  dbc_cc_toggleCrdBlk: switches.change,
  debitCardHotList,
};

/** Returns to where the customer opened the cards, which are fetched again next time. */
function leave(): void {
  forgetCards();
  leaveTo();
}

export const backPressed = wayBack(leave);
