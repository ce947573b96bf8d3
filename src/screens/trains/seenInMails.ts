import type { SeenIn } from '../../kit/authorise/unseen.ts';

/** The railway writes to the customer about what it has done. */
export const seenInMails: SeenIn = ['your e-mails and text messages', 'IRCTC_Booking'];
