import { orderRoad } from '../../kit/order/order';
import { fernlight } from '../../runtime/namespace';
import { agree } from './apply';
import { cardInView, type VirtualCard } from './card';
import { showCardOnResult } from './result';
import { mayTryAgain } from './secrets';
import { type Answer, report } from './shared/service';
import { backHome, views } from './views';

const event = 'virtual_db_convert_to_physical_card';

export const conversion = orderRoad<{ card: VirtualCard }>({
  shared: views,
  steps: [
    'cards',
    () => {
      report(`${event}_next_click`);
      return { card: cardInView() };
    },
    'confirm',
    () => agree(`${event}_confirm_click`),
    {
      flow: 'convertCard',
      request: ({ card }) => ({
        Request: {
          ProxyNumber: card.ProxyNumber,
          RefNum: card.referenceNumber,
          AccountNo: card.AccountNumber,
        },
        AppVersion: fernlight.plugin.getAppversion(),
      }),
      titles: { success: 'Card on its way', failure: 'Card not converted' },
      result: ({ look }, { card }) => (look === 'success' ? { rows: [['Account', card.AccountNumber]] } : {}),
      refused: (_outcome, answer: Answer) => (mayTryAgain(answer) ? 'open' : 'result'),
      events: { opened: [`${event}_auth_click`, `${event}_auth_click`] },
      keep(_answer, { look }) {
        report(`${event}_${look}`);
        const card = cardInView()!;
        if (look === 'success') showCardOnResult(card, []);
        return { card };
      },
      seenIn: ['your virtual cards', backHome],
    },
    'result',
  ],
  rows: ({ card }) => [
    ['Account', card.AccountNumber],
    ['Name on the card', card.NameOnCard],
    ['Valid till', card.expiryDate],
  ],
  exit: { screen: 'VirtualDebitCard', animation: 9 },
});
