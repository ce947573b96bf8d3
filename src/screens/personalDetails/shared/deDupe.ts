import { fernlight } from '../../../runtime/namespace.ts';
import { callBank } from '../../../shell/callBank.ts';
import { personalRecord } from './record.ts';

/** What the bank says of a number that another customer may have already. */
export interface DeDupeAnswer {
  Status: string;
  Response?: { ResponseCode?: string; ErrorCode?: string };
  ErrorCode?: string;
  ErrorMessage?: string;
}

/** Whether the number is this customer's to give. Answers nothing once he knows that the bank hasn't said. */
export async function askDeDupe(
  number: object,
  ServiceName: string,
  srxfnxds: string,
): Promise<{ isFree: boolean; code: string; text: string } | undefined> {
  const { Brchcode: BranchCode } = personalRecord();
  const body = {
    appReq: { ...number, BranchCode, ServiceName },
    srxfnxds,
    appVersion: fernlight.plugin.getAppversion(),
  };
  const reply = await callBank<{ appRes?: DeDupeAnswer }>('SR_DeDupeAPI', body, { paint: true });
  if (!reply) return undefined;
  const { Status, Response, ErrorCode, ErrorMessage = '' } = reply.appRes ?? ({} as DeDupeAnswer);
  return {
    isFree: Status === '0' && Response?.ResponseCode === '2',
    code: ErrorCode ?? Response?.ErrorCode ?? '',
    text: ErrorMessage,
  };
}
