/*
 * Shows the form for a debit card. Next runs the handler that asks for the ATM PIN, and completing
 * that PIN runs the one that sends the card.
 */
import { Button } from '../../kit/button/Button.tsx';
import { DebitCardForm } from '../../kit/debitCard/DebitCardForm.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { atmPinTyped, RegnCardval } from './DebitCardValidation.ts';

export default (
  <Screen title="Debit card" home={false} footer={<Button run={RegnCardval}>Next</Button>}>
    <p>Enter the details of any of your debit cards. You will need its ATM PIN to confirm.</p>
    <DebitCardForm complete={atmPinTyped} />
  </Screen>
);
