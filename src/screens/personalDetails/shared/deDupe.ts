/*
 * Asks the bank about a PAN or Aadhaar number and reduces its nested reply to one verdict with a
 * code and a text.
 */
import { reasonOf } from '../../../bank/answers.ts';
import { checkOwner } from '../../../bank/personalDetails.ts';
import { fernlight } from '../../../runtime/namespace.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { homeBranchCode } from '../../../shell/users/demographics.ts';

/**
 * Asks whether no other customer has the number. Returns undefined after telling the customer that the bank didn't
 * say.
 */
export async function askDeDupe(
  number: { panNo: string } | { adharNo: string; MobileNo?: string },
  ServiceName: string,
  srxfnxds: string,
): Promise<{ isFree: boolean; code: string; text: string } | undefined> {
  const body = {
    appReq: { ...number, BranchCode: homeBranchCode(), ServiceName },
    srxfnxds,
    appVersion: fernlight.plugin.getAppversion(),
  };
  // Without a reply there is no verdict, so callers must tell undefined from a result whose isFree
  // is false.
  const reply = await callBank(checkOwner, body);
  if (!reply) return undefined;
  // Status and Response are taken out here, so reasonOf sees only the remaining fields.
  const { Status, Response, ...answer } = reply.appRes;
  const { reason: text = '', errorCode } = reasonOf(answer);
  return {
    isFree: Status === '0' && Response?.ResponseCode === '2',
    code: errorCode || Response?.ErrorCode || '',
    text,
  };
}
