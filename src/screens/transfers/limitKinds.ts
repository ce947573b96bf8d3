import type { LimitType } from '../../bank/transferLimits.ts';

export interface LimitKind {
  type: LimitType;
  /** Begins the names of its views. */
  key: string;
  name: string;
  /** The switch with which the bank takes it out of service. The networks are asked instead. */
  blockedBy?: string;
}

/** In the order in which the customer finds them. */
export const limitKinds: LimitKind[] = [
  { type: 'IMPS_IFSC', key: 'imps', name: 'IMPS', blockedBy: 'IMPS_IFSC' },
  { type: 'PAYMENT', key: 'payments', name: 'Payments', blockedBy: 'PAYMENT' },
  { type: 'FASTAG', key: 'recharge', name: 'FASTag', blockedBy: 'FASTAG' },
  { type: 'NEFT', key: 'neft', name: 'NEFT' },
  { type: 'RTGS', key: 'rtgs', name: 'RTGS' },
  { type: 'WITHIN', key: 'within', name: 'Within this bank', blockedBy: 'TransferWithin' },
];
