import type { LimitType } from '../../bank/transferLimits.ts';

export interface LimitKind {
  type: LimitType;
  /** Prefix of the names of its views. */
  key: string;
  name: string;
  /** The switch with which the bank closes it. For the payment networks, the bank is asked instead. */
  blockedBy?: string;
}

/** In the order of the customer's list. */
export const limitKinds: LimitKind[] = [
  { type: 'IMPS_IFSC', key: 'imps', name: 'IMPS', blockedBy: 'IMPS_IFSC' },
  { type: 'PAYMENT', key: 'payments', name: 'Payments', blockedBy: 'PAYMENT' },
  { type: 'FASTAG', key: 'recharge', name: 'FASTag', blockedBy: 'FASTAG' },
  { type: 'NEFT', key: 'neft', name: 'NEFT' },
  { type: 'RTGS', key: 'rtgs', name: 'RTGS' },
  { type: 'WITHIN', key: 'within', name: 'Within this bank', blockedBy: 'TransferWithin' },
];
