/*
 * Ties the manual's screen to the records it is opened with.
 */
import type { ManualRecord } from '../../../bank/help.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

export const manual = screenWith<ManualRecord[]>('UserManual');
