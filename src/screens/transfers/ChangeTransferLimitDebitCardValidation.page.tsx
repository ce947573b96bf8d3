/*
 * Lays out the debit card confirmation: Next runs Cardval, and the form calls atmPinTyped once it
 * is complete.
 */
import { Button } from '../../kit/button/Button.tsx';
import { DebitCardForm } from '../../kit/debitCard/DebitCardForm.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { atmPinTyped, Cardval } from './ChangeTransferLimitDebitCardValidation.ts';

export default (
  <Screen title="Confirm with your card" footer={<Button run={Cardval}>Next</Button>}>
    <DebitCardForm complete={atmPinTyped} />
  </Screen>
);
