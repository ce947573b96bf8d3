import { checkCardBeforeLogin } from '../../bank/registration.ts';
import { askAtmPin, emptyDebitCard, readDebitCard, takeAtmPin } from '../../kit/debitCard/debitCard.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { askToLeave } from '../../shell/users/leaveRegistration.ts';
import { keepExistingUser } from '../../shell/users/registration.ts';
import { isReset, newPinsStep, openNewPins } from './shared/newPins.ts';
import { ownPinsStep } from './shared/stepCodes.ts';

/** The customer keeps the PINs that they have set on another phone. */
const keepsPins = () => !isReset() && Qzr.regn.custType === 'MOB_NEW';

export function RegnCardval(): void {
  const event = isReset() ? 'pre_login_reset_mpin_dbc_next' : 'reg_newuser_dbc_next';
  reportStep(event);
  if (readDebitCard()) askAtmPin();
}

/** The last digit of the PIN sends the card. */
export function atmPinTyped(): Promise<void> | undefined {
  const cardPin = takeAtmPin();
  const card = readDebitCard();
  if (!card) return undefined;
  // Not awaited: a waiting function keeps its variables, and the customer may leave the answer unread.
  return callBank(checkCardBeforeLogin, {
    CardValReq: { UserID: Qzr.regn.custId, ...card, cardPin },
    ...(keepsPins() ? ownPinsStep() : newPinsStep()),
    appVersion: fernlight.plugin.getAppversion(),
  }).then((reply) => {
    // Usually only the PIN is wrong, so the card details stay as typed.
    if (!reply) return;
    emptyDebitCard();
    if (keepsPins()) void keepExistingUser();
    else openNewPins();
  });
}

export const backPressed = wayBack(askToLeave);
