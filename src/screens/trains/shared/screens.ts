import type { RegistrationChoices } from '../../../bank/railwayUsers.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

/** Hands back the new user ID. */
export const newRailwayUser = screenWith<RegistrationChoices, string>('IRCTC_NewRegistration');

/** Opened with what the customer has forgotten: by default the password, otherwise the user ID. */
export const forgottenLogin = screenWith<'UI'>('IRCTC_ForgetPassword');
