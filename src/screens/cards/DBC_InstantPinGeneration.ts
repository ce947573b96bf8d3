/*
 * Sets a new PIN for the current card in one flow: the PIN view, a check that the entry is ready,
 * the order to the bank, then a message. Success and refusal both end in finish, which returns to
 * the card menu.
 */
import { setCardPin } from '../../bank/cards.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { leaveEditing } from './editing.ts';
import { currentCard, lastFour, returnToCardMenu } from './shared/cards.ts';
import {
  emptyNewCardPin,
  isNewCardPinBegun,
  isNewCardPinReady,
  newCardPinRequest,
} from './shared/newCardPin.ts';

export { paintCardInHand as DBC_InstantPinGeneration_Shown } from './shared/face.ts';

const leave = () => leaveEditing(returnToCardMenu, isNewCardPinBegun());

export const { proceed, backPressed } = orderFlow({
  steps: [
    'pin',
    () => reportStep('card_reset_pin_save') && isNewCardPinReady(),
    order(setCardPin, {
      request() {
        const card = currentCard();
        // Without a current card this gives undefined instead of a request.
        return card && { Request: newCardPinRequest(lastFour(card)) };
      },
      refused:
        ({ reason }) =>
        () =>
          finish(reason),
      // No page shows a PIN.
      kind: 'change',
      seenIn: ['whether the new PIN works', returnToCardMenu],
    }),
    async () => {
      await finish('PIN has been updated successfully.Please use the new PIN for all new transactions.');
      return false;
    },
  ],
  rows: () => [],
  exit: leave,
  views: { authorise: { back: leave } },
});

async function finish(text?: string): Promise<void> {
  // The typed PIN is emptied before the message is awaited, so it isn't kept while the message is
  // open.
  emptyNewCardPin();
  await tell('PLQ-INFORMATION', text);
  returnToCardMenu();
}
