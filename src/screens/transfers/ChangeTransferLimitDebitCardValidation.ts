/*
 * Proves a limit increase with a debit card and its ATM PIN. Cardval asks for the PIN once the
 * card details can be read, and atmPinTyped has the bank check both before it raises the limit.
 * The change arrives through limitByCard, and going back hands it over again.
 */
import { checkDebitCard } from '../../bank/transferLimits.ts';
import { askAtmPin, emptyDebitCard, readDebitCard, takeAtmPin } from '../../kit/debitCard/debitCard.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { raiseLimit } from './limitChange.ts';
import { limitByCard } from './shared/screens.ts';

export function Cardval(): void {
  if (readDebitCard()) askAtmPin();
}

export async function atmPinTyped(): Promise<void> {
  const cardPin = takeAtmPin();
  const card = readDebitCard();
  const change = limitByCard.given();
  if (!card || !change) return;
  const CardValReq = { UserID: Qzr.custDetails.custId, ...card, cardPin };
  // After a refusal, the customer starts again.
  const options = { afterFailure: emptyDebitCard };
  // The order matters: the limit is raised only after the card check succeeds.
  if (!(await callBank(checkDebitCard, { CardValReq }, options)) || !(await raiseLimit(change, 'DC'))) return;
  returnTo('ChangeTransferLimit');
}

/** Returns to the choice of proof. */
export const backPressed = wayBack(() => {
  const change = limitByCard.given();
  if (change) limitByCard.handBack(change);
  returnTo('ChangeTransferLimit');
});
