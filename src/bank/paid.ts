import { asText } from '../runtime/values.ts';
import { meant, statuses } from './answers.ts';
import type { Said } from './service.ts';

/** How many services answer that pay somebody. */
export interface Paid {
  status?: string;
  exectime?: string;
  error?: string;
}

/** An error is a refusal, unless the status says otherwise. */
export function readPaid({ status, exectime: time, error }: Paid): Said {
  const reason = asText(error);
  return { look: meant(status, statuses) ?? (reason ? 'failure' : undefined), time, reason };
}

/** What the customer reads where a service only says "pin failed". */
export const wrongPin = 'Invalid MPIN. Please try with correct MPIN.';
