/*
 * Sets a new PIN for the selected card. The opening function paints the card and shows the view,
 * and the flow then checks the entry, sends the order and tells the customer before leaving. A
 * card must be selected beforehand, since the request takes its last four digits.
 */
import { setVirtualCardPin } from '../../bank/virtualCard.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { isNewCardPinReady, newCardPinRequest } from '../cards/shared/newCardPin.ts';
import { cardInView, lastFour, paintFace } from './card.ts';
import { backHome, views } from './views.ts';

const event = 'virtual_db_setorreset_setpin';

export function createVDPIN(): void {
  reportStep(`${event}_click`);
  paintFace('cardInHand');
  // Showing the view also empties the PIN fields. The focus comes afterwards because a hidden
  // field can't take it.
  views.show('pin');
  document.getElementById('Pin1')?.focus();
}

export const newPin = orderFlow({
  shared: views,
  steps: [
    'pin',
    () => {
      reportStep(`${event}_save_click`);
      return isNewCardPinReady();
    },
    order(setVirtualCardPin, {
      request: () => ({
        ...newCardPinRequest(lastFour(cardInView()!)),
        AppVersion: fernlight.plugin.getAppversion(),
      }),
      refused: 'leave',
      events: {
        opened: [`${event}_auth_click`, `${event}_auth_click`],
        refused: [`${event}_failure`, `${event}_failure`],
      },
      kind: 'change',
      seenIn: ['whether the new PIN works', backHome],
    }),
    async () => {
      reportStep(`${event}_success`);
      const done = 'PIN has been updated successfully. Please use the new PIN for all new transactions.';
      await tell('PLQ-INFORMATION', done);
      return 'leave';
    },
  ],
  // The steps have no confirmation or result view, so there are no rows to give.
  rows: () => [],
  exit: backHome,
});
