import { watchScreen } from '../../runtime/loader/watch.ts';
import { checkEligibility, whyBarred } from '../../shell/documents/serviceRequests.ts';
import { tell } from '../../shell/question.ts';
import { defineRequestOtp } from './requestOtp.ts';

interface Admission {
  /** The bank's name for the request. */
  service: string;
  /** What it is called, if only adults whom the bank knows well may make it. */
  restricted?: string;
  /** Whether the customer can look at an earlier request that is in the way. */
  offersTickets?: boolean;
  /** Whether customers read what the bank adds to its yes. */
  hasRemarks?: boolean;
}

/** Answers that only say that the bank takes the request. */
export const isSilent = (text = '') => ['', 'Allowed', 'No Records Found'].includes(text);

/**
 * What comes before a request that the bank's clerks carry out: may this customer make it, does the bank take it now,
 * and is it really them? The request's own screen asks when it opens, because menus, links and the search all lead
 * there. Customers who aren't admitted have read why, and `leave` leads them back.
 */
export function defineAdmission(
  { service, restricted, offersTickets, hasRemarks }: Admission,
  leave: () => void,
): () => Promise<boolean> {
  const askOtp = defineRequestOtp();

  async function checkAdmission(): Promise<boolean> {
    const barred = restricted && whyBarred();
    if (barred) {
      const refusals = {
        KYC: `${restricted} is allowed only for KYC verified customers`,
        AGE: `Minor customers are not allowed for ${restricted}`,
      };
      await tell('PLQ-ERROR', refusals[barred.bar]);
      return false;
    }
    const answer = await checkEligibility(service, { offersTickets });
    if (!answer) return false;
    if (hasRemarks && !isSilent(answer.ErrorMessage)) await tell('PLQ-INFO-001', answer.ErrorMessage);
    return askOtp(service);
  }

  return async () => {
    const hasLeft = watchScreen();
    const isIn = await checkAdmission();
    // The customer may look at an earlier request instead of this one.
    if (!isIn && !hasLeft()) leave();
    return isIn;
  };
}
