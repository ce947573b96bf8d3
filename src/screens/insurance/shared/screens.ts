/*
 * Ties the partners' screen to the insurers it is opened with.
 */
import type { Insurer } from '../../../bank/login.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

export const insurances = screenWith<Insurer[]>('InsuranceMenu');
