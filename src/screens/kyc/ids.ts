/*
 * Holds the element ids that the page renders and its script fills, shows and reads, so both sides
 * change together.
 */
import type { HiddenNumberIds } from '../../kit/summary/hiddenNumber.ts';

export const aadhaarNumber: HiddenNumberIds = {
  row: 'reKycAadhaar_row',
  number: 'reKycAadhaar',
  show: 'openView',
  hide: 'closeHide',
};

/** The elements with the address of each choice. */
export const addressTexts = {
  permanent: { As_per_Bank_existing_records: 'permanentAtBank', As_per_Aadhaar: 'permanentAtAadhaar' },
  communication: { As_per_Bank_existing_records: 'comAtBank', As_per_Aadhaar: 'comAtAadhaar' },
} as const;
