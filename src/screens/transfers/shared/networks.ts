import { meant, statuses } from '../../../bank/answers.ts';
import { askNetwork, type NetworkReply } from '../../../bank/transfers.ts';
import { findFunction } from '../../../runtime/hooks.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';

/** Asks whether NEFT or RTGS is open and hands the reply to the named function of a screen. */
async function getRTGSNEFTParam(transtype: 'NEFT' | 'RTGS', answered: string): Promise<void> {
  const request = { appId: fernlight.plugin.appId(), transtype };
  const reply = await callBank(askNetwork, request, { callId: answered, paint: true });
  if (reply) findFunction(answered)?.(reply);
}

/** Whether the network accepts payments now. If not, the customer is told why. */
export function isNetworkOpen({ Status, Response, ErrorMessage }: NetworkReply): boolean {
  const answer = meant(Status, statuses) === 'success' ? Response : undefined;
  if (answer !== undefined && answer.blockOutParam !== 'N') return true;
  const reason = answer ? answer.blockOutMsg : ErrorMessage;
  void tell('PLQ-INFORMATION', reason || 'Service is temporarily down. Please try after sometime.');
  return false;
}

const common = { getRTGSNEFTParam };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface Common extends Published {}
}
