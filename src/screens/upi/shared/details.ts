import type { UpiBank } from '../../../bank/upiAccounts.ts';
import type { UpiSettings } from '../../../bank/upiBinding.ts';
import type { SimRecord } from '../../../shell/device/sims.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** How this phone is set up for UPI. */
const details = () => ({
  /** The bank's UPI session, which every request carries. */
  CryptoInfo: '',
  /** What the payment network's library needs to open its PIN pad. */
  UPIRegDetails: { challengeToken: '', getTokenKey: '', hmac: '', RespListKeyXml: '' },
  /** "Y" once the customer has entered UPI. */
  isUPILandNav: '',
  /** Latitude and longitude of the last request that asked for them. */
  geoLocation: '',
  /** The address there, in words. */
  geoAddress: '',
  bankList: [] as UpiBank[],
  settings: {} as UpiSettings,
  /** The bank accepts Aadhaar as a proof for a new UPI PIN. */
  takesAadhaar: false,
  /** The library has got a new token in this session. */
  hasNewToken: false,
  /** The phone's registration at the bank, and the SMS that binds it. */
  clientID: '',
  encySms: '',
  randoemVMN: '',
  mobileMapDtl: undefined as { TransID?: string } | undefined,
  smsSentTime: '',
  /** "2" if the bank knows the mobile number from another phone, "1" if not. */
  commonLibAction: '',
});

belongsTo('customer', { members: () => ({ UPIDetails: details() }) });
declare module '../../../shell/session/state.ts' {
  interface SharedState {
    UPIDetails: SimRecord & ReturnType<typeof details>;
  }
}
