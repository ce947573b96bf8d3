import { belongsTo } from '../../../shell/session/owners.ts';

/** A transfer to another bank, and how far it has come. */
export interface DomesticTransfer {
  date: string;
  payee: string;
  kind: string;
  reference: string;
  amount: string;
  status: string;
}

declare global {
  /** The transfers of the account that the customer has asked about. */
  var DTEarray: DomesticTransfer[];
}
belongsTo('customer', { globals: () => ({ DTEarray: [] }) });
