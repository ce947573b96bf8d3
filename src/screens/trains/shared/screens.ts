/*
 * Ties the registration screen to the type of choices it takes.
 */
import type { RegistrationChoices } from '../../../bank/railwayUsers.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

export const newRailwayUser = screenWith<RegistrationChoices>('IRCTC_NewRegistration');
