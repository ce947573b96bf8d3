import { callBank } from '../../../shell/callBank.ts';
import type { IssueKind } from './records.ts';

/** Whether the bank takes bids of this kind now. A customer for whom it doesn't knows why. */
export async function isOpenFor(issueType: IssueKind): Promise<boolean> {
  const reply = await callBank(
    'EASBABlockoutParam',
    { EASBABlockOutReq: { issueType } },
    {
      callId: issueType,
      paint: true,
      result: { node: 'EASBABlockOutResp', otherCode: 'information' },
      failure: { otherStatus: ['QZR-LOGIN-TECH'] },
    },
  );
  return reply !== undefined;
}
