/*
 * Turns the selected virtual card into a plastic one through an order flow. The flow takes the
 * card from the carousel view, confirms it, sends the order and ends on a result that shows the
 * card. The card handed over at the first step supplies the request and the rows, so they describe
 * the same card.
 */
import { convertCard, type VirtualCard } from '../../bank/virtualCard.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { momentText } from '../../runtime/formats/days.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { confirmEntry } from './apply.ts';
import { cardInView, lastFour, virtualCardFace } from './card.ts';
import { showCardOnResult } from './result.ts';
import { mayTryAgain } from './secrets.ts';
import { backHome, views } from './views.ts';

const event = 'virtual_db_convert_to_physical_card';

export const conversion = orderFlow<{ card: VirtualCard }>({
  shared: views,
  steps: [
    'cards',
    () => {
      reportStep(`${event}_next_click`);
      return { card: cardInView() };
    },
    'confirm',
    () => confirmEntry(`${event}_confirm_click`),
    order(convertCard, {
      request: ({ card }) => ({
        Request: {
          ProxyNumber: card.ProxyNumber,
          RefNum: card.referenceNumber,
          AccountNo: card.AccountNumber,
        },
        AppVersion: fernlight.plugin.getAppversion(),
      }),
      titles: { success: 'Card on its way', failure: 'Card not converted' },
      // Only a success gets a reason and rows of its own; another verdict adds nothing.
      result: ({ verdict }, { card }) =>
        verdict === 'success'
          ? {
              reason: 'It will be sent by courier. You can track it under Dispatch details.',
              rows: [['Account', card.AccountNumber]],
            }
          : {},
      // A refusal that allows another try keeps the panel open; others go to the result.
      refused: (_outcome, answer) => (mayTryAgain(answer) ? 'open' : 'result'),
      events: { opened: [`${event}_auth_click`, `${event}_auth_click`] },
      keep(_answer, { verdict }) {
        reportStep(`${event}_${verdict}`);
        // The empty list of notes also clears any that an earlier result left on the page.
        if (verdict === 'success') showCardOnResult(cardInView()!, []);
        return {};
      },
      kind: 'change',
      seenIn: ['your virtual cards', backHome],
    }),
    'result',
  ],
  // The trim matters for a variant without a known brand: a card ending 1234 then reads "ending
  // 1234" without a leading space, where a Visa card reads "VISA ending 1234".
  rows: ({ card }) => [
    ['Card', `${virtualCardFace(card).brand} ending ${lastFour(card)}`.trim()],
    ['Account', card.AccountNumber],
    ['Name on the card', card.NameOnCard],
    ['Valid till', momentText(card.expiryDate)],
  ],
  exit: backHome,
});
