/*
 * Links each payment type on the form to its network and its note. Only IMPS has two names, and
 * `payTypeChoice` relies on finding an entry for every type.
 */
import type { Network } from '../../../bank/transfers.ts';

export type PayType = 'IMPS_IFSC' | 'NEFT' | 'RTGS';

/** The ways to send money to another bank. */
export const payTypes: { type: PayType; name: Network; note: string }[] = [
  {
    type: 'IMPS_IFSC',
    name: 'IMPS',
    note: 'Your Funds will be transferred immediately through IMPS. It is available 24*7',
  },
  {
    type: 'NEFT',
    name: 'NEFT',
    note: 'Your funds will be transferred through NEFT in batches',
  },
  {
    type: 'RTGS',
    name: 'RTGS',
    note: 'Your funds will be transferred through RTGS and will be settled to the payee instantly',
  },
];
