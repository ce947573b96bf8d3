import type { LimitType } from '../../bank/transferLimits.ts';

export interface LimitKind {
  type: LimitType;
  name: string;
  /** The switch with which the bank closes it. For the payment networks, the bank is asked instead. */
  blockedBy?: string;
}

/** In the order of the customer's list. */
export const limitKinds: LimitKind[] = [
  { type: 'IMPS_IFSC', name: 'IMPS', blockedBy: 'IMPS_IFSC' },
  { type: 'PAYMENT', name: 'Payments', blockedBy: 'PAYMENT' },
  { type: 'FASTAG', name: 'FASTag', blockedBy: 'FASTAG' },
  { type: 'NEFT', name: 'NEFT' },
  { type: 'RTGS', name: 'RTGS' },
  { type: 'WITHIN', name: 'Within this bank', blockedBy: 'TransferWithin' },
];
