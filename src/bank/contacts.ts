import { codes, meant } from './answers.ts';
import type { Service } from './service.ts';

/** Somebody whom the customer has paid by his number. */
export interface RecentPayee {
  PayeeMobileNo: string;
  ContactDisplayName: string;
}

/** For a customer who hasn't logged in it wants to know who he is. */
export const listRecentPayees: Service<
  { custId?: string; AppVersion: string },
  { StatusCode: string; Response?: RecentPayee[]; ErrorMessage?: string }
> = {
  name: 'UPIFetchPayToContactList',
  says({ StatusCode, ErrorMessage: reason }) {
    const notice = reason ? (['PLQ-ERROR', reason] as const) : (['PLQ-NETWORKERROR'] as const);
    return { verdict: meant(StatusCode, codes), notice: [...notice] };
  },
  failure: { any: 'own text', withoutText: ['PLQ-NETWORKERROR'] },
};
