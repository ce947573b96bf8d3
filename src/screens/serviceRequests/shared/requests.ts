import type { ClerkService } from '../../../bank/serviceRequests.ts';
import { sendOnce } from '../../../kit/authorise/sendOnce.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { asText } from '../../../runtime/values.ts';
import { tell } from '../../../shell/question.ts';
import { callEnvelope, openEnvelope } from '../../../shell/requests/envelope.ts';

interface RequestFields {
  /** The bank's number for the request. */
  Option: string;
  AcctNo?: string;
  BranchCode?: string | null;
  Trandate?: string;
  SequenceNo?: string;
  Tranamt?: string;
  Claimamt?: string;
  Description?: string;
}

interface Said {
  title: string;
  /** Shown instead of an answer without a text. */
  nothing: string;
}

/** "unknown": no answer came, and the request must not be sent again. */
type Heard = 'answered' | 'unknown';

/**
 * Sends a request for a clerk, and shows the bank's answer. Returns undefined if the customer can correct and resend
 * it, or has opened another screen.
 */
export async function requestOfBank(
  service: ClerkService,
  { Option, ...fields }: RequestFields,
  { title, nothing }: Said,
): Promise<Heard | undefined> {
  const { custId, mobNo } = Qzr.custDetails;
  const request = callEnvelope('0008', {
    CustID: custId,
    AcctNo: 'No',
    Option,
    MobileNo: mobNo,
    BranchCode: null,
    Trandate: null,
    SequenceNo: null,
    Tranamt: null,
    Claimamt: null,
    Description: null,
    ...fields,
  });
  const hasLeft = watchScreen();
  const sent = await sendOnce(service, request);
  if (!sent) return undefined;
  const text = asText(openEnvelope(sent.reply));
  if (sent.reply) await tell(text ? 'PLQ-INFORMATION' : 'PLQ-ERROR', text || nothing, { title });
  else await tell('QZR-REQUEST-UNKNOWN', '', { title });
  if (hasLeft()) return undefined;
  if (!sent.reply) return 'unknown';
  return text ? 'answered' : undefined;
}
