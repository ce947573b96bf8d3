import { callBank } from '../../../shell/callBank';
import { callEnvelope, openEnvelope } from '../../../shell/envelope';
import { tell } from '../../../shell/question';

interface RequestFields {
  /** What is asked for, as the bank numbers it. */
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
  /** In place of an answer without a text. */
  nothing: string;
}

/** Sends a request that a clerk takes up, and shows what the bank says to it. Answers whether it said anything. */
export async function requestOfBank(
  service: 'LockerRequestApplyOnline' | 'ClaimRequest',
  { Option, ...fields }: RequestFields,
  { title, nothing }: Said,
): Promise<boolean> {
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
  const reply = await callBank(`${service}_Req`, request, { callId: service });
  if (!reply) return false;
  const text = openEnvelope<string>(reply);
  await tell(text ? 'PLQ-INFORMATION' : 'PLQ-ERROR', text || nothing, { title });
  return Boolean(text);
}
