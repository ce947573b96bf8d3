import type { DomesticTransfer } from '../../../bank/transferLog.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

declare global {
  /** The transfers from the account that the customer asked about. */
  var DTEarray: DomesticTransfer[];
}
belongsTo('customer', { globals: () => ({ DTEarray: [] }) });
