import { checkDebitCard } from '../../bank/transferLimits.ts';
import { askAtmPin, emptyDebitCard, readDebitCard, takeAtmPin } from '../../kit/debitCard/debitCard.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { callBank } from '../../shell/callBank.ts';
import { returnTo } from '../../shell/screens.ts';
import { changeInHand, raiseLimit } from './limitChange.ts';

export function Cardval(): void {
  if (readDebitCard()) askAtmPin();
}

export async function atmPinTyped(): Promise<void> {
  const cardPin = takeAtmPin();
  const card = readDebitCard();
  const change = changeInHand();
  if (!card || !change) return;
  const CardValReq = { UserID: Qzr.custDetails.custId, ...card, cardPin };
  // After a refusal, the customer starts again.
  const options = { paint: true, afterFailure: emptyDebitCard };
  if (!(await callBank(checkDebitCard, { CardValReq }, options)) || !(await raiseLimit(change, 'DC'))) return;
  Qzr.currentCTLScreen = '';
  returnTo('ChangeTransferLimit');
}

/** Returns to the choice of proof. */
export const backPressed = wayBack(() => {
  Qzr.debitCardValidationScreen = true;
  returnTo('ChangeTransferLimit');
});
