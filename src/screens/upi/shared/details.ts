import type { PaymentLaunch } from '../../../bank/upi.ts';
import type { LinkedAccount, UpiBank } from '../../../bank/upiAccounts.ts';
import type { PastPayment, Ticket } from '../../../bank/upiHistory.ts';
import type { SimRecord } from '../../../shell/device/sims.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** An account that pays or gets money on the next screen, and what that begins with when a payment is repeated. */
export type RepeatedPayment = Partial<LinkedAccount> & {
  PAYEEADDR?: string;
  PAYERAMOUNT?: string;
  REMARKS?: string;
};

/** What the screens of UPI hand to each other on one errand. */
export const drafts = () => ({
  /** The account that pays on the next screen. */
  SMVPAList: {} as RepeatedPayment,
  /** The account that gets what the customer asks for. */
  CMVPAList: {} as RepeatedPayment,
  /** A request for money that isn't sent yet. */
  UPICollectReq: { TransactionType: 'COLLECT' } as Record<string, string>,
  /** The account whose UPI PIN is to be set. */
  setOrResetVPA: {} as Partial<LinkedAccount> & Record<string, unknown>,
  UPITHist: {
    Filter: {
      TxnTypes: [] as string[],
      Status: [] as string[],
      FromDate: '',
      ToDate: '',
      /** The period as the customer has chosen it. */
      UICustDate: '',
    },
    /** All payments of that period. */
    txnList: [] as PastPayment[],
    transDtls: undefined as PastPayment | undefined,
    RaiseQueryTxn: {} as Partial<PastPayment>,
  },
  /** The kind of payee that is added, the screen that goes on with him, and the address that is to pay him there. */
  addpayee: {} as { BenefType?: string; PrevScr?: string; payer?: string },
  UPIQuery: { ListRes: [] as Ticket[], selObj: undefined as Ticket | undefined },
  UPIProfileDtl: {},
});

const details = () => ({
  ...drafts(),
  /** The bank's UPI session, which every request carries. */
  CryptoInfo: '',
  /** What the payment network's library needs to open its PIN pad. */
  UPIRegDetails: { challengeToken: '', getTokenKey: '', hmac: '', RespListKeyXml: '' },
  /** The payment that a code or another app has begun; empty when there is none. */
  parsedQR: {} as Partial<PaymentLaunch>,
  /** Such a payment waits for the login or for the registration check. */
  isIntentLaunch: false,
  /** The latest payment that another app has begun: that app alone is still listening. */
  latestIntent: undefined as Partial<PaymentLaunch> | undefined,
  /** "Y" once the customer has entered UPI. */
  isUPILandNav: '',
  /** Latitude and longitude of the last request that asked for them. */
  geoLocation: '',
  /** The address there, in words. */
  geoAddress: '',
  bankList: [] as UpiBank[],
  IFSCBankNameList: [] as unknown[],
});

interface UpiDetails extends SimRecord, ReturnType<typeof details> {
  // biome-ignore lint/suspicious/noExplicitAny: other members are known to the screens that share them.
  [member: string]: any;
}

belongsTo('customer', {
  members: () => ({ UPIDetails: details() }),
  // The order in which the customer wants his addresses, written where he chooses the default one.
  keys: ['SetDefaultVPAs', 'FROMUPIMENU', 'UPILocationallow', 'UpiFIRBlockout', 'UpiFIRBlockoutMsg'],
});
declare module '../../../shell/session/state.ts' {
  interface SharedState {
    UPIDetails: UpiDetails;
  }
}
