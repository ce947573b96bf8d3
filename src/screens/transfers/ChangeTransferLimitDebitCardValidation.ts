import { checkDebitCard, type TypedCard } from '../../bank/transferLimits.ts';
import { askAtmPin, emptyDebitCard, readDebitCard, takeAtmPin } from '../../kit/debitCard/debitCard.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { callBank } from '../../shell/callBank.ts';
import { returnTo } from '../../shell/screens.ts';
import { changeInHand, raiseLimit } from './limitChange.ts';

export function Cardval(): void {
  if (readDebitCard()) askAtmPin();
}

export async function atmPinTyped(): Promise<void> {
  const pin = takeAtmPin();
  const card = readDebitCard();
  const change = changeInHand();
  if (!card || !change || !(await callDebitCardValidation(card, pin))) return;
  if (!(await raiseLimit(change, 'DC'))) return;
  Qzr.currentCTLScreen = '';
  returnTo('ChangeTransferLimit');
}

/** Has the bank check card and PIN. After a refusal, the customer starts again. */
export async function callDebitCardValidation(card: TypedCard, cardPin: string): Promise<boolean> {
  const CardValReq = { UserID: Qzr.custDetails.custId, ...card, cardPin };
  const options = { paint: true, afterFailure: emptyDebitCard };
  return (await callBank(checkDebitCard, { CardValReq }, options)) !== undefined;
}

/** Returns to the choice of proof. */
export const backPressed = wayBack(() => {
  Qzr.debitCardValidationScreen = true;
  returnTo('ChangeTransferLimit');
});
