import { meant, reasonOf, type ServiceResult, statuses, verdictOf } from './answers.ts';
import { type ReportAnswer, type Start, startOf } from './partnerPages.ts';
import type { OrderService, Said, Service } from './service.ts';

/** Pages of the pension system's partner. */
export interface PensionPages {
  NPSREG_PROTEAN_URL: string;
  NPSSUBSEQ_PROTEAN_URL: string;
}

export const fetchPensionPages: Service<{ NPSInitReq: object }, ServiceResult & { response: PensionPages }> =
  {
    name: 'NPSinitService',
    callId: '',
    says(answer) {
      const said: Said = { verdict: verdictOf(answer), ...reasonOf(answer) };
      const isMissing = said.verdict === 'success' && !answer.response;
      return isMissing ? { verdict: 'failure', reason: 'Invalid Response Received' } : said;
    },
  };

export interface FundsPage {
  posturl: string;
  /** Tells the partner who the customer is. Only ever in memory. */
  enckey: string;
  /** For a customer who is new to the partner. */
  webBrowserUrl: string;
  transactionNo: string;
}

export const openFundsPartner: Service<
  { mutualFundInitReq: object },
  Start<FundsPage> & {
    /** "true" for a customer whom the partner knows. */
    dionPanStatus?: string;
    /** "Y": the customer must prove who they are. */
    MUTUALFUNDENABLE2FACTOR?: string;
  }
> = { name: 'MutualFundInquiry', callId: '', says: (answer) => startOf(answer) };

export interface BondsPage {
  redirectionURL: string;
}

export const openBondsPartner: Service<
  { mutualFundInitReq: object },
  Start<BondsPage> & { SGBENABLE2FACTOR?: string }
> = { name: 'SovereignGoldBondService', callId: '', says: (answer) => startOf(answer) };

/** Proves to the partner for funds or bonds who the customer is. */
export const proveToPartner: OrderService<
  { Type: 'MUTUALFUND' | 'SGB' },
  { twoFactorAuthRes: { status: string; error?: string } }
> = {
  name: 'PartnerPageTwofactorAuth',
  changes: [],
  proof: 'mpin',
  says: ({ twoFactorAuthRes: answer }) => ({
    verdict: meant(answer.status, statuses),
    reason: answer.error,
  }),
};

export const reportFromFunds: Service<
  { MutualFundWebviewReq: { response: unknown; referenceNum: string } },
  { MutualFundWebViewRes: ReportAnswer }
> = { name: 'MutualFundWebviewCB' };

/** The bank spells both names like this. */
export const reportFromBonds: Service<
  { SBGWebviewReq: { response: unknown } },
  { SGBWebViewRes: ReportAnswer }
> = { name: 'SGBWebviewCB' };
