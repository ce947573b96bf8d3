/*
 * Resets a forgotten RSA PIN once the debit card has been checked. A passed check opens the PIN
 * view, whose button sends the form as a reset.
 */
import { defineViews } from '../../kit/views/views.ts';
import { askForCard, checkCard } from './shared/cardProof.ts';
import { leaveForSettings, sendTokenPin } from './shared/tokenPin.ts';

const views = defineViews({
  card: { back: leaveForSettings },
  pin: { back: leaveForSettings },
});

export const proveWithCard = (): void =>
  askForCard({ number: 'Please enter the debit card No.', expiry: 'Please enter the expiry date.' });
export const atmPinTyped = (): void => void checkCard(() => views.show('pin'));
export const resetTokenPin = (): Promise<void> => sendTokenPin('reset');
export const backPressed = views.back;
