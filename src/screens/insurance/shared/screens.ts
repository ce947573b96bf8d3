import type { Insurer } from '../../../bank/login.ts';
import { screenWith } from '../../../shell/given.ts';

export const insurances = screenWith<Insurer[]>('InsuranceMenu');
