import type { BrokerOpening, openDepository } from '../../../bank/demat.ts';
import type { ReplyOf } from '../../../bank/service.ts';
import { screenOnlyWith, screenWith } from '../../../shell/navigation/given.ts';
import type { DematPage } from './statements.ts';

/** Asks which of these depository accounts the next page is about. */
export const accountChoice = screenOnlyWith<{ ids: string[]; next: DematPage }>('DematDP_ID');

/** Opened with what the bank says about the customer, and the accounts that can pay for shares. */
export const dematOpening = screenWith<ReplyOf<typeof openDepository>['DematAccntOpenRes']>('DematAccount');
export const tradingAccount = screenWith<BrokerOpening>('Online_Trading_Account');
