import { codeOf, type Issue, type IssueKind, listIssues } from '../../../bank/shares.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';

/** The issues that can be bid for; nothing when the bank hasn't said, which the customer then knows. */
export async function fetchIssues(kind: IssueKind, options: CallOptions): Promise<Issue[] | undefined> {
  const reply = await callBank(listIssues, { asbaWebService: { issueType: codeOf(kind) } }, options);
  return reply && (reply.asbaWebService.response.issueList?.issueDtls ?? []);
}
