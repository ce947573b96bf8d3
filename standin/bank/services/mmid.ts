import { changeDefaultAccount, changeMmid, fetchDefaultAccount } from '../../../src/bank/mmid.ts';
import { agree } from '../agree.ts';
import { perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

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
  GenerateMMID: answers(changeMmid, ({ getOMBRINMOBAPPDetails: { OMBRINEREQUEST: request } }, phone) => {
    const { Option, selAcct } = request;
    agree(request, { mobno: phone.customer.mobile });
    const { mmids } = kept(phone);
    if (Option === 'MMIDGen' && !mmids.has(selAcct)) mmids.set(selAcct, `9211${selAcct.slice(-3)}`);
    const mmid = mmids.get(selAcct);
    if (!mmid) return result('14', 'This account has no MMID.');
    if (Option !== 'MMIDCan') return result('00', mmid);
    mmids.delete(selAcct);
    return result('00', 'Your MMID has been cancelled.');
  }),
  'IMPSMMIDMaintenance CHECK_DEFAULT': answers(fetchDefaultAccount, (_request, phone) => {
    const { defaultAccount: AccountNo } = kept(phone);
    return AccountNo ? { status: '0', response: { AccountNo } } : { status: '1' };
  }),
  'IMPSMMIDMaintenance RequestType': answers(changeDefaultAccount, (request, phone) => {
    const { RequestType, AccountID } = request;
    const isRemoval = RequestType === '1';
    agree(request, { MobileNumber: phone.customer.mobile });
    if (isRemoval) agree(request, { AccountID: kept(phone).defaultAccount });
    kept(phone).defaultAccount = isRemoval ? '' : AccountID;
    return { status: '0', response: { ErrorCode: '00', ErrorMessage: 'SUCCESS' } };
  }),
};
