/*
 * Handles the identity options for a customer who will set new PINs, whether registering or
 * resetting. The card and Aadhaar open screens of their own; the internet banking password is
 * checked from here and, if accepted, leads to the new PINs. On this screen `isReset` changes the
 * texts and the reporting, not the way on.
 */
import { showSupportNumber } from '../../kit/supportNote/supportNote.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { setText } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { reportStep } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { askToLeave } from '../../shell/users/leaveRegistration.ts';
import { isReset, newPinsStep, openNewPins } from './shared/newPins.ts';
import { definePasswordCheck } from './shared/passwordCheck.ts';

const password = definePasswordCheck({
  events: {
    open: 'reg_newuser_ib_click',
    verify: 'reg_newuser_ib_verify_click',
    refused: 'reg_newuser_ib_failure',
  },
  step: newPinsStep,
  accepted() {
    if (isReset()) reportStep('reg_newuser_ib_success');
    openNewPins();
  },
});

export function load_RegisterNewType(): void {
  // The flag comes from the bank's answer to the OTP in `RegisterNew.ts`. Without it the row stays
  // hidden, as the page draws it.
  if (Qzr.regn.takesAadhaar) show('aadhaarOption');
}

export function RegisterNewType_Shown(): void {
  if (isReset()) {
    setText('header_title', 'Reset MPIN');
    hide('newUserNote');
  }
  showSupportNumber();
}

export const RegisterNewType = {
  clickDebitCard(): void {
    reportStep('reg_newuser_dbc_click');
    openScreen('DebitCardValidation');
  },
  clickAadhaarCard(): void {
    reportStep('reg_newuser_aadhaar_click');
    openScreen('RegisterNewAadhaar');
  },
  clickInternetBanking: password.open,
};

export const verifyIBpassword = password.verify;

export const backPressed = wayBack(askToLeave);
