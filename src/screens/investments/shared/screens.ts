/*
 * Ties the screen name 'National_Pension_System' to the types of its pages.
 */
import type { PensionPages } from '../../../bank/investments.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

export const pensions = screenWith<PensionPages>('National_Pension_System');
