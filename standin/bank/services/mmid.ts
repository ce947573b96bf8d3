import { perPhone } from '../phone.ts';
import type { Searchable, Services } from '../service.ts';

/** MMIDs by account, and the account that payments to the mobile number go to. */
const kept = perPhone(() => ({ mmids: new Map<string, string>(), defaultAccount: '' }));

const result = (ResponseCode: string, ResponseDesc: string) => ({ result: { ResponseCode, ResponseDesc } });

export const searchable: Searchable[] = [
  { name: 'Send money by IMPS', action: 'TransferIMPS', words: 'imps, at once, at night' },
  { name: 'Get an MMID', action: 'MMIDGenerate', words: 'mmid, generate' },
  { name: 'See your MMID', action: 'MMIDView', words: 'mmid' },
  { name: 'Cancel an MMID', action: 'MMIDCancel', words: 'mmid' },
  { name: 'Account for payments to your number', action: 'SetMMIDAccount', words: 'mmid default account' },
];

export const services: Services = {
  GenerateMMID: ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, phone) => {
    const { mmids } = kept(phone);
    const { Option, selAcct } = request;
    if (Option === 'MMIDGen' && !mmids.has(selAcct)) mmids.set(selAcct, `9211${selAcct.slice(-3)}`);
    const mmid = mmids.get(selAcct);
    if (!mmid) return result('14', 'This account has no MMID.');
    if (Option !== 'MMIDCan') return result('00', mmid);
    mmids.delete(selAcct);
    return result('00', 'Your MMID has been cancelled.');
  },
  IMPSMMIDMaintenance: ({ Action, RequestType, AccountID }, phone) => {
    const state = kept(phone);
    if (Action === 'CHECK_DEFAULT') {
      return state.defaultAccount
        ? { status: '0', response: { AccountNo: state.defaultAccount } }
        : { status: '1' };
    }
    state.defaultAccount = RequestType === '0' ? AccountID : '';
    return { status: '0', response: { ErrorCode: '00', ErrorMessage: 'SUCCESS' } };
  },
};
