import type { PaymentLaunch } from '../../../bank/upi.ts';
import type { LinkedAccount, UpiBank } from '../../../bank/upiAccounts.ts';
import type { PastPayment, UpiQuery } from '../../../bank/upiHistory.ts';
import type { SimRecord } from '../../../shell/device/sims.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** The account for the next screen, with the details that a repeated payment fills in there. */
export type RepeatedPayment = Partial<LinkedAccount> & {
  PAYEEADDR?: string;
  PAYERAMOUNT?: string;
  REMARKS?: string;
};

/** What the UPI screens hand to each other in one flow. */
export const drafts = () => ({
  /** The account that pays on the next screen. */
  SMVPAList: {} as RepeatedPayment,
  /** The account that receives the money the customer requests. */
  CMVPAList: {} as RepeatedPayment,
  /** A request for money that isn't sent yet. */
  UPICollectReq: {} as Record<string, string>,
  /** The account whose UPI PIN the customer sets, and the screen on which they chose to. */
  setOrResetVPA: {} as Partial<LinkedAccount> & { actionScreen?: string },
  UPITHist: {
    Filter: {
      TxnTypes: [] as string[],
      Status: [] as string[],
      FromDate: '',
      ToDate: '',
      /** The period as the customer selected it. */
      UICustDate: '',
    },
    /** All payments of that period. */
    txnList: [] as PastPayment[],
    transDtls: undefined as PastPayment | undefined,
    RaiseQueryTxn: {} as Partial<PastPayment>,
  },
  /** The new payee's kind, the screen that continues with them, and the UPI ID that pays them there. */
  addpayee: {} as { BenefType?: string; PrevScr?: string; payer?: string },
  UPIQuery: { selObj: undefined as UpiQuery | undefined },
});

const details = () => ({
  ...drafts(),
  /** The bank's UPI session, which every request carries. */
  CryptoInfo: '',
  /** What the payment network's library needs to open its PIN pad. */
  UPIRegDetails: { challengeToken: '', getTokenKey: '', hmac: '', RespListKeyXml: '' },
  /** The payment that a code or another app has begun, or an empty record. */
  parsedQR: {} as Partial<PaymentLaunch>,
  /** Such a payment waits for the login or for the registration check. It outlives the session. */
  isIntentLaunch: false,
  /** The latest payment that another app has begun. Only that app is still listening. */
  latestIntent: undefined as Partial<PaymentLaunch> | undefined,
  /** "Y" once the customer has entered UPI. */
  isUPILandNav: '',
  /** Latitude and longitude of the last request that asked for them. */
  geoLocation: '',
  /** The address there, in words. */
  geoAddress: '',
  bankList: [] as UpiBank[],
});

interface UpiDetails extends SimRecord, ReturnType<typeof details> {
  // biome-ignore lint/suspicious/noExplicitAny: other members are known to the screens that share them.
  [member: string]: any;
}

let current = details();

function nextDetails() {
  const { isIntentLaunch, parsedQR } = current;
  current = { ...details(), ...(isIntentLaunch && { isIntentLaunch, parsedQR }) };
  return current;
}

belongsTo('customer', {
  members: () => ({ UPIDetails: nextDetails() }),
  // "SetDefaultVPAs" is the customer's order of UPI IDs, written when they select the default one.
  keys: ['SetDefaultVPAs', 'FROMUPIMENU', 'UPILocationallow', 'UpiFIRBlockout', 'UpiFIRBlockoutMsg'],
});
declare module '../../../shell/session/state.ts' {
  interface SharedState {
    UPIDetails: UpiDetails;
  }
}
