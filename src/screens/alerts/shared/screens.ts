import type { ManualRecord, PaperStatements } from '../../../bank/paperStatements.ts';
import { screenWith } from '../../../shell/given.ts';

export const manual = screenWith<ManualRecord[]>('UserManual');
export const endOfPaper = screenWith<PaperStatements>('PhysicalStatmentDeregister');

/** Opened with the number of the only account whose alerts can be changed. Without one, customers choose. */
export const alertsForm = screenWith<string>('AlertDeRegistration');
