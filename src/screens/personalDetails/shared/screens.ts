import { screenWith } from '../../../shell/navigation/given.ts';

/** Opened with the name of the bank's service, which says which address changes. */
export const newAddress = screenWith<string>('UpdatePersonalDetails_Address');
