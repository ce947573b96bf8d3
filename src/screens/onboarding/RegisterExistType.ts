import { wayBack } from '../../kit/views/wayBack.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { reportStep } from '../../shell/analytics.ts';
import { leaveRegistration } from '../../shell/device/leaveRegistration.ts';
import { ask } from '../../shell/question.ts';
import { openScreen, returnTo } from '../../shell/screens.ts';
import { forgetRegistrationPath, storeUserDetailSqlite } from '../../shell/users/registration.ts';
import { definePasswordCheck } from './shared/passwordCheck.ts';
import { ownPinsStep } from './shared/stepCodes.ts';
import { writeSupportNote } from './shared/supportNote.ts';

/** This phone was activated with a code from another one, and the password is an additional proof. */
let isActivated = false;

const password = definePasswordCheck({
  events: {
    open: 'pre_login_reset_mpin_ib_click',
    verify: 'pre_login_reset_mpin_ib_verify_click',
    refused: 'pre_login_reset_mpin_ib_failure',
  },
  reportsAll: true,
  step: () => ownPinsStep(isActivated),
  accepted() {
    reportStep('pre_login_reset_mpin_ib_success');
    void storeUserDetailSqlite();
  },
  answered: () => store('QRPINEXTRAAUTHENTICATION', ''),
  failed: leaveRegistration,
});

export function RegisterExistType_Shown(): void {
  isActivated = retrieve('QRPINEXTRAAUTHENTICATION') === true;
  if (retrieve('FORGOTTXT') === 'Y') store('FORGOTTXT', 'N');
  writeSupportNote();
}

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

export const backPressed = wayBack(async () => {
  if (!(await ask('Do you want to cancel the Operation?', undefined, 'PLQ-CONF-001'))) return;
  forgetRegistrationPath();
  returnTo(retrieve('REGNNEWTYPEBACK') || 'RegisterNew');
});
