import { authorise, authoriseView } from '../../kit/authorise/authorise.ts';
import { defineViews } from '../../kit/views/views.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { tell } from '../../shell/question.ts';
import { leaveEditing } from './editing.ts';
import { currentCard, lastFour } from './shared/cards.ts';
import {
  emptyNewCardPin,
  isNewCardPinBegun,
  isNewCardPinReady,
  newCardPinRequest,
} from './shared/newCardPin.ts';

const toCards = fernlight.app.common.navigateToDCM;

const leave = () => leaveEditing(toCards, isNewCardPinBegun());

const views = defineViews({
  pin: { back: leave },
  authorise: { ...authoriseView, back: leave },
});
export const backPressed = views.back;

export function DBC_InstantPinGeneration_Shown(): void {
  fernlight.app.common.populateCurrentDBCardDetails();
}

const { start } = authorise(
  {
    alias: 'CARD_CONTROL_INSTANT_PIN_GENERATION',
    service: 'DBC_ThreeFactorInstantPINGeneration',
    names: ['launchDBCAuthDiv', 'validateDBCAuthCB'],
  },
  {
    views,
    request() {
      const card = currentCard();
      return card && { Request: newCardPinRequest(lastFour(card)) };
    },
    result({ look }, { Response: { errorMessage, msg } }) {
      emptyNewCardPin();
      views.show('pin');
      const done = 'PIN has been updated successfully.Please use the new PIN for all new transactions.';
      tell('PLQ-INFORMATION', look === 'success' ? done : errorMessage || msg).then(toCards);
      return undefined;
    },
    // No page shows a PIN.
    seenIn: ['your next payment with this card', toCards],
  },
);

export const dbcInstantPinGeneration = {
  setPin(): void {
    reportStep('card_reset_pin_save');
    if (isNewCardPinReady()) start();
  },
};
