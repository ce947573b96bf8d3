import { type IssueKind, openBidding } from '../../../bank/shares.ts';
import { callBank } from '../../../shell/callBank.ts';

/** Returns whether the bank takes bids of this kind now, after telling the customer if it doesn't. */
export async function isOpenFor(issueType: IssueKind): Promise<boolean> {
  const request = { EASBABlockOutReq: { issueType } };
  return (await callBank(openBidding, request, { callId: issueType, paint: true })) !== undefined;
}
