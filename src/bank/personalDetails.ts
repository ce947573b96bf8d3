import { meant } from './answers.ts';
import type { Service } from './service.ts';
import { otpSteps, type WorkflowAnswer } from './serviceRequests.ts';

/** These prove that a new address or number belongs to the customer. */
export const newEmailOtp = otpSteps('SXE_RXT_NXW_EXL_GXN', 'SXE_RXT_NXW_EXL_VXN');
export const newMobileOtp = otpSteps('SXE_RXT_NXW_OXP_GXN', 'SXE_RXT_NXW_OXP_VXN');

const panRefusals: Record<string, string> = { N: 'PAN not found in ITD DB', F: 'Fake PAN' };

/** Whether the tax authority knows a PAN. */
export const checkPan: Service<
  { appReq: { PANValidate: { PANNo: string }; ServiceName: 'PAN_UPDATE' }; srxfnxds: 'SXE_RXT_PXN_VXR' },
  { appRes: WorkflowAnswer & { Response?: { PANStatus?: string } } }
> = {
  name: 'PANValidatorAPI',
  says({ appRes: { Status, Response } }) {
    const status = Response?.PANStatus ?? '';
    if (Status === '0' && status === 'E') return { verdict: 'success' };
    const text = panRefusals[status] ?? 'Fail to validate PAN details,Please try again later';
    return { verdict: 'failure', notice: ['PLQ-ERROR', text] };
  },
};

/** Whether a number already belongs to another customer. A yes is an answer too. */
export const checkOwner: Service<
  {
    appReq: { panNo?: string; adharNo?: string; MobileNo?: string; BranchCode: string; ServiceName: string };
    srxfnxds: string;
    appVersion: string;
  },
  { appRes: WorkflowAnswer & { Response?: { ResponseCode?: string; ErrorCode?: string } } }
> = {
  name: 'SR_DeDupeAPI',
  callId: '',
  says: ({ appRes }) => ({ verdict: meant(appRes.Status, { '0': 'success', '1': 'success' }) }),
};
