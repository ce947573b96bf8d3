import type { PensionPages } from '../../../bank/investments.ts';
import { screenWith } from '../../../shell/given.ts';

export const pensions = screenWith<PensionPages>('National_Pension_System');
