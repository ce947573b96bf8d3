import type { Service } from '../../../bank/service.ts';
import { codeOf, type Issue, type IssueKind, listIssues } from '../../../bank/shares.ts';
import { type CallOptions, callBank } from '../../../shell/callBank.ts';

/** Returns the issues to bid for, or undefined after telling the customer why they didn't arrive. */
export async function fetchIssues(
  kind: IssueKind,
  options: Omit<CallOptions, 'failure'> & Pick<Service, 'failure'>,
): Promise<Issue[] | undefined> {
  const { failure, ...others } = options;
  const reply = await callBank(
    { ...listIssues, failure },
    { asbaWebService: { issueType: codeOf(kind) } },
    others,
  );
  return reply && (reply.asbaWebService.response.issueList?.issueDtls ?? []);
}
