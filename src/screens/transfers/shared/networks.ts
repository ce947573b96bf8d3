import { meant, statuses } from '../../../bank/answers.ts';
import { askNetwork } from '../../../bank/transfers.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';

/**
 * Whether NEFT or RTGS accepts payments now. If not, the customer is told why. By `callId`, the bank's records tell the
 * forms apart.
 */
export async function isNetworkOpen(transtype: 'NEFT' | 'RTGS', callId: string): Promise<boolean> {
  const request = { appId: fernlight.plugin.appId(), transtype };
  const reply = await callBank(askNetwork, request, { callId });
  if (!reply) return false;
  const answer = meant(reply.Status, statuses) === 'success' ? reply.Response : undefined;
  if (answer !== undefined && answer.blockOutParam !== 'N') return true;
  const reason = answer ? answer.blockOutMsg : reply.ErrorMessage;
  void tell('PLQ-INFORMATION', reason || 'Service is temporarily down. Please try after sometime.');
  return false;
}
