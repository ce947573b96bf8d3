/** What the bank keeps a daily limit for. */
export type LimitType = 'IMPS_IFSC' | 'PAYMENT' | 'FASTAG' | 'NEFT' | 'RTGS' | 'WITHIN';

export interface LimitKind {
  type: LimitType;
  name: string;
  /** The switch with which the bank takes it out of service. The networks are asked instead. */
  blockedBy?: string;
}

/** In the order in which the customer finds them. */
export const limitKinds: LimitKind[] = [
  { type: 'IMPS_IFSC', name: 'IMPS', blockedBy: 'IMPS_IFSC' },
  { type: 'PAYMENT', name: 'Payments', blockedBy: 'PAYMENT' },
  { type: 'FASTAG', name: 'FASTag', blockedBy: 'FASTAG' },
  { type: 'NEFT', name: 'NEFT' },
  { type: 'RTGS', name: 'RTGS' },
  { type: 'WITHIN', name: 'Within this bank', blockedBy: 'TransferWithin' },
];

/** A limit as the bank keeps it, in rupees a day. */
export interface LimitRecord {
  TxnType: LimitType;
  CurrentLimit: string;
  MinLimit: string;
  MaxLimit: string;
}
