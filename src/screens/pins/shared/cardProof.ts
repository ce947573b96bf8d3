import {
  askAtmPin,
  type DebitCardTexts,
  emptyDebitCard,
  readDebitCard,
  refusalOfCard,
  takeAtmPin,
} from '../../../kit/debitCard/debitCard.ts';
import { callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { leaveForSettings } from './tokenPin.ts';

/** The customer is logged in and shows with his debit card that it is him. */
export function askForCard(texts: DebitCardTexts): void {
  if (readDebitCard(texts)) askAtmPin();
}

/** Runs `accepted` for a right card. A refused one leads back to the settings. */
export async function checkCard(accepted: () => void): Promise<void> {
  const cardPin = takeAtmPin();
  const card = readDebitCard();
  if (!card) return;
  const CardValReq = { UserID: Qzr.custDetails.userId, ...card, cardPin };
  const reply = await callBank(
    'DebitCardValidation_Req',
    { CardValReq },
    {
      callId: 'DebitCardValidation',
      paint: true,
      afterFailure: (code) => code !== 'PLQ-NETWORKERROR' && leaveForSettings(),
    },
  );
  if (!reply) return;
  emptyDebitCard();
  const refusal = refusalOfCard(reply.CardValRes);
  if (!refusal) {
    accepted();
    return;
  }
  await tell(...refusal);
  leaveForSettings();
}
