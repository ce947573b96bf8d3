import { asList, type CallOptions, callBank } from '../../../shell/callBank.ts';
import { tell } from '../../../shell/question.ts';
import { codeOf, type Issue, type IssueKind } from './records.ts';

interface IssuesReply {
  asbaWebService?: { response?: { issueList?: { issueDtls?: Issue | Issue[] } } };
}

/** The issues that can be bid for; nothing when the bank hasn't said, which the customer then knows. */
export async function fetchIssues(kind: IssueKind, options: CallOptions): Promise<Issue[] | undefined> {
  const request = { asbaWebService: { issueType: codeOf(kind) } };
  const reply = await callBank<IssuesReply>('eASBAGetIssueList', request, options);
  const list = reply?.asbaWebService?.response?.issueList;
  if (reply && !list && !options.background) await tell('QZR-LOGIN-TECH');
  return list && asList(list.issueDtls);
}
