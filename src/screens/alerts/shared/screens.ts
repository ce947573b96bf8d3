import { screenWith } from '../../../shell/navigation/given.ts';

/** Opened with the number of the only account whose alerts can be changed. Without one, customers choose. */
export const alertsForm = screenWith<string>('AlertDeRegistration');
