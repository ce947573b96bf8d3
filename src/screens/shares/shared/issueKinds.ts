import { type IssueKind, openBidding } from '../../../bank/shares.ts';
import { callBank } from '../../../shell/callBank.ts';

/** Whether the bank takes bids of this kind now. A customer for whom it doesn't knows why. */
export async function isOpenFor(issueType: IssueKind): Promise<boolean> {
  const request = { EASBABlockOutReq: { issueType } };
  return (await callBank(openBidding, request, { callId: issueType, paint: true })) !== undefined;
}
