import type { SeenIn } from '../../kit/authorise/unseen.ts';

/** The railway tells him there what it has done. */
export const seenInMails: SeenIn = ['your e-mails and text messages', 'IRCTC_Booking'];
