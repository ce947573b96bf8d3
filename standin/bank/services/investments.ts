import {
  fetchPensionPages,
  openBondsPartner,
  openFundsPartner,
  proveToPartner,
  reportFromBonds,
  reportFromFunds,
} from '../../../src/bank/investments.ts';
import { confirmed } from '../authorised.ts';
import { answers, type Searchable, type Services } from '../service.ts';

const ok = { status: 'success', statusCode: '0' };

/** Local pages: a report of each is the action that the bank answers with. */
const pageOf = (partner: string) => `/partners/investments.html?partner=${partner}`;

export const searchable: Searchable[] = [
  { name: 'Mutual funds', action: 'Mutual Fund', words: 'sip, invest, fund' },
  { name: 'Gold bonds', action: 'Sovereign Gold Bond', words: 'sgb, invest in gold' },
  { name: 'National Pension System', action: 'National Pension System', words: 'nps, pension, retirement' },
];

export const services: Services = {
  NPSinitService: answers(fetchPensionPages, () => ({
    ...ok,
    response: {
      NPSREG_PROTEAN_URL: 'https://pension.example/register',
      NPSSUBSEQ_PROTEAN_URL: 'https://pension.example/contribute',
    },
  })),
  MutualFundInquiry: answers(openFundsPartner, () => ({
    ...ok,
    dionPanStatus: 'true',
    MUTUALFUNDENABLE2FACTOR: 'N',
    response: {
      posturl: pageOf('Funds'),
      enckey: 'for-the-partner',
      webBrowserUrl: pageOf('Funds'),
      transactionNo: `MF${String(Date.now()).slice(-8)}`,
    },
  })),
  SovereignGoldBondService: answers(openBondsPartner, () => ({
    ...ok,
    SGBENABLE2FACTOR: 'Y',
    response: { redirectionURL: pageOf('Bonds') },
  })),
  PartnerPageTwofactorAuth: confirmed(proveToPartner, () => ok),
  MutualFundWebviewCB: answers(reportFromFunds, ({ MutualFundWebviewReq: { response } }) => ({
    MutualFundWebViewRes: { Status: '0', action: String(response) },
  })),
  SGBWebviewCB: answers(reportFromBonds, ({ SBGWebviewReq: { response } }) => ({
    SGBWebViewRes: { status: '0', action: String(response) },
  })),
};
