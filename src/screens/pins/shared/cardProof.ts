import { verifyDebitCard as askBank } from '../../../bank/registration.ts';
import {
  askAtmPin,
  type DebitCardTexts,
  emptyDebitCard,
  readDebitCard,
  takeAtmPin,
} from '../../../kit/debitCard/debitCard.ts';
import { type Cause, callBank } from '../../../shell/requests/callBank.ts';
import { leaveForSettings } from './tokenPin.ts';

/** Asks a logged-in customer to prove their identity by debit card. */
export function askForCard(texts: DebitCardTexts): void {
  if (readDebitCard(texts)) askAtmPin();
}

/** Runs `accepted` if the card is right. After a refusal, the customer returns to the settings. */
export function checkCard(accepted: () => void): Promise<void> | undefined {
  const cardPin = takeAtmPin();
  const card = readDebitCard();
  if (!card) return undefined;
  const CardValReq = { UserID: Qzr.custDetails.userId, ...card, cardPin };
  const afterFailure = (cause: Cause) => cause !== 'unreachable' && leaveForSettings();
  // Not awaited: a waiting function keeps its variables, and the customer may leave the answer unread.
  return callBank(askBank, { CardValReq }, { afterFailure }).then((reply) => {
    if (!reply) return;
    emptyDebitCard();
    accepted();
  });
}
