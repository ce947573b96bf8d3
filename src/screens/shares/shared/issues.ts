import { codeOf, type Issue, type IssueKind, listIssues, openBidding } from '../../../bank/shares.ts';
import { type CallOptions, callBank } from '../../../shell/requests/callBank.ts';

/** Returns whether the bank takes bids of this kind now, after telling the customer if it doesn't. */
export async function isOpenFor(issueType: IssueKind): Promise<boolean> {
  const request = { EASBABlockOutReq: { issueType } };
  return (await callBank(openBidding, request, { callId: issueType })) !== undefined;
}

/** Returns the issues to bid for, or undefined after telling the customer why they didn't arrive. */
export async function fetchIssues(kind: IssueKind, options: CallOptions): Promise<Issue[] | undefined> {
  const request = { asbaWebService: { issueType: codeOf(kind) } };
  const reply = await callBank(listIssues, request, options);
  return reply && (reply.asbaWebService.response.issueList?.issueDtls ?? []);
}
