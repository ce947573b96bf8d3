import type { AccountRecord } from '../../../bank/accounts.ts';
import type { BrokerOpening } from '../../../bank/demat.ts';
import { screenOnlyWith, screenWith } from '../../../shell/navigation/given.ts';
import type { DematPage } from './statements.ts';

/** Asks which of these depository accounts the next page is about. */
export const accountChoice = screenOnlyWith<{ ids: string[]; next: DematPage }>('DematDP_ID');

/** Opened with the accounts that can pay for shares. */
export const dematOpening = screenWith<AccountRecord[] | undefined>('DematAccount');
export const tradingAccount = screenWith<BrokerOpening>('Online_Trading_Account');
