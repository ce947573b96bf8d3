import type { RegistrationChoices } from '../../../bank/railwayUsers.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

export const newRailwayUser = screenWith<RegistrationChoices>('IRCTC_NewRegistration');

/** Opened with what the customer has forgotten: by default the password, otherwise the user ID. */
export const forgottenLogin = screenWith<'UI'>('IRCTC_ForgetPassword');
