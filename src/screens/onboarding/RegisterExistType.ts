/*
 * Handles the identity options for a customer who keeps their PINs. The card and the access code
 * have screens of their own, while the internet banking password is checked from here through
 * `definePasswordCheck`, whose `open` and `verify` are handed to the page. An accepted password
 * leads straight to `keepExistingUser`, with no step for new PINs.
 */
import { showSupportNumber } from '../../kit/supportNote/supportNote.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { reportStep } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { ask } from '../../shell/question.ts';
import { leaveRegistration } from '../../shell/users/leaveRegistration.ts';
import { keepExistingUser } from '../../shell/users/registration.ts';
import { definePasswordCheck } from './shared/passwordCheck.ts';
import { ownPinsStep } from './shared/stepCodes.ts';

const password = definePasswordCheck({
  events: {
    open: 'pre_login_reset_mpin_ib_click',
    verify: 'pre_login_reset_mpin_ib_verify_click',
    refused: 'pre_login_reset_mpin_ib_failure',
  },
  reportsAll: true,
  step: ownPinsStep,
  accepted() {
    reportStep('pre_login_reset_mpin_ib_success');
    void keepExistingUser();
  },
  failed: leaveRegistration,
});

export { showSupportNumber as RegisterExistType_Shown };

export const RegisterExistType = {
  clickDebitCard(): void {
    reportStep('pre_login_reset_mpin_dbc_click');
    openScreen('DebitCardValidation');
  },
  /** Named after the option that the screen for new customers has in this place. */
  clickAadhaarCard(): void {
    reportStep('reg_exuser_havingacccode_click');
    openScreen('AccessCodeValidation');
  },
  clickInternetBanking: password.open,
};

export const verifyIBpassword = password.verify;

/**
 * Going back needs a yes first; any other answer leaves the customer on this screen. It leads to
 * the activation screen, where the way without the SIM begins.
 */
export const backPressed = wayBack(async () => {
  if (!(await ask('Do you want to cancel the Operation?', undefined, 'PLQ-CONF-001'))) return;
  // A code is good for one time only.
  leaveTo({ screen: 'RegistrationActivateDevice' });
});
