import type { PensionPages } from '../../../bank/insurance.ts';
import type { Insurer } from '../../../bank/login.ts';
import { screenWith } from '../../../shell/given.ts';

export const insurances = screenWith<Insurer[]>('InsuranceMenu');
export const pensions = screenWith<PensionPages>('National_Pension_System');
