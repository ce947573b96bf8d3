import type { addressParameters } from '../../kit/address/parameters.ts';

export type PermanentSource = 'As_per_Bank_existing_records' | 'As_per_Aadhaar';
export type CommunicationSource = PermanentSource | 'Self_Declaration';

/** What the customer asks for who renews his KYC with his Aadhaar number. */
export interface DigitalReKycRequest {
  custId: string;
  /** Ties the request to the one that has begun the renewal. */
  RefNumber: string;
  PerAddrType: PermanentSource;
  ComAddrType: CommunicationSource;
  /** The addresses as he has read them. */
  perAdd: string;
  comAdd: string;
  /** An address that he has typed, with the bank's codes. */
  Parameters?: ReturnType<typeof addressParameters>;
}
