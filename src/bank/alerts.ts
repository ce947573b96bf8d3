import { carriedOut, lookedUp } from './answers.ts';
import type { Envelope, Enveloped } from './envelope.ts';
import type { CustomerId } from './ids.ts';
import type { ChangeService, Service } from './service.ts';

export type StatementChannel = 'BOTH' | 'SMS' | 'EMAIL' | 'None';

/** The alerts for one account, as requests and replies write them. */
export interface AlertSettings {
  /** How alerts about debits are sent. */
  Debit: StatementChannel;
  Credit: StatementChannel;
  /** How the balance is sent. */
  bal: StatementChannel;
  frq: string;
  /** The smallest amounts that cause an alert. */
  CRED: string;
  DEB: string;
}

export const fetchAlerts: Service<
  Envelope<{ Option: 'alertregenq'; selAcct: string; Custid: CustomerId }>,
  Enveloped<AlertSettings>
> = { name: 'AlertRegistrationEnquiry', says: (reply) => lookedUp(reply) };

export const saveAlerts: ChangeService<
  Envelope<{ Option: 'alertreq'; selAcct: string; Custid: CustomerId } & AlertSettings>,
  Enveloped<string>
> = { name: 'AlertRegistrationEnquiry', changes: [], says: carriedOut };
