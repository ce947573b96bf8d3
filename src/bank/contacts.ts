import { codes, meant } from './answers.ts';
import type { UserId } from './ids.ts';
import type { Service } from './service.ts';

/** A person whom the customer has paid by mobile number. */
export interface RecentPayee {
  PayeeMobileNo: string;
  ContactDisplayName: string;
}

/** Before login, the service needs to know who the customer is. */
export const listRecentPayees: Service<
  { custId?: UserId; AppVersion: string },
  { StatusCode: string; Response?: RecentPayee[]; ErrorMessage?: string }
> = {
  name: 'UPIFetchPayToContactList',
  says({ StatusCode, ErrorMessage: reason }) {
    return {
      verdict: meant(StatusCode, codes),
      reason,
    };
  },
  failure: { any: 'own text' },
};
