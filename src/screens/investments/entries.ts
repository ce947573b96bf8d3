import {
  type BondsPage,
  type FundsPage,
  fetchRewardsPage,
  fetchRewardsToken,
  type LoanPage,
  openBondsPartner,
  openFundsPartner,
  openLoans,
  reportFromBonds,
  reportFromFunds,
  reportFromLoans,
} from '../../bank/demat.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { asText } from '../../runtime/values.ts';
import { accounts } from '../../shell/accounts/list.ts';
import { reportTap } from '../../shell/analytics.ts';
import { type CallOptions, callBank } from '../../shell/callBank.ts';
import { isIOS } from '../../shell/device.ts';
import { ownMobile } from '../../shell/identifiers.ts';
import { openHome } from '../../shell/page.ts';
import { leaveForBrowser, openPartnerPage, relayReport } from '../../shell/partners/openPage.ts';
import { openScreen } from '../../shell/screens.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import '../demat/shared/depository.ts';

/*
 * Loans, funds, bonds and rewards are partners' pages, shown above the app. Their reports go to the bank, so that its
 * session lasts as long as the customer works there, and ends with it.
 */

const pages = belongsTo('customer', {
  members: () => ({
    PreApproveLoans: {} as Partial<LoanPage>,
    mutualFundRes: {} as Partial<FundsPage>,
    isKnownToFunds: false,
    SGB: {} as Partial<BondsPage>,
  }),
});

const goHome = (): void => openScreen('LandingPage');

const start: CallOptions = {
  afterFailure: (why) => why === 'none' && openHome(),
};

async function callInitPreApproveLoan(): Promise<void> {
  reportTap('pre_aproved_loan');
  const reply = await callBank(openLoans, { cust_id: Qzr.custDetails.custId }, start);
  if (!reply) return;
  pages.PreApproveLoans = reply.PreApproveLoansRes.response!;
  await launchPreApprovedLoanWebView(pages.PreApproveLoans.finalurl);
}

async function callInitMutualFund(): Promise<void> {
  reportTap('mutualfund');
  const funds = await callBank(openFundsPartner, { mutualFundInitReq: {} }, start);
  if (!funds) return;
  pages.mutualFundRes = funds.response!;
  pages.isKnownToFunds = asText(funds.dionPanStatus).toLowerCase() === 'true';
  if (funds.MUTUALFUNDENABLE2FACTOR === 'Y') openScreen('MutualFundsTwoFA');
  else await openFunds();
}

/** Opens the funds, or first the registration of a customer who is new to the partner. */
export async function openFunds(): Promise<void> {
  const { posturl, enckey, webBrowserUrl }: Partial<FundsPage> = pages.mutualFundRes;
  if (!pages.isKnownToFunds) await openMutualFundPage(webBrowserUrl);
  else if (await mutualFundWebView(posturl, enckey)) openHome();
}

async function callInitSGB(): Promise<void> {
  reportTap('sovereign_gold_bond');
  const bonds = await callBank(openBondsPartner, { mutualFundInitReq: {} }, start);
  if (!bonds) return;
  pages.SGB = bonds.response!;
  if (pages.SGB.redirectionURL && bonds.SGBENABLE2FACTOR === 'Y') {
    openScreen('SovereignGoldBondsPIN');
  } else await openBonds();
}

export async function openBonds(): Promise<void> {
  if (await SGBWebView(pages.SGB.redirectionURL ?? '')) openHome();
}

/** An iPhone shows one page at a time. */
function closeOthers(): void {
  if (isIOS()) fernlight.plugin.closeWebview();
}

/** Settings of the pages whose reports go to the bank. */
const switches = { isCloseWebAPICB: 'N' };

function launchPreApprovedLoanWebView(address = ''): Promise<boolean> {
  closeOthers();
  return openPartnerPage({
    address,
    title: 'PreApproved Loans',
    switches,
    reports: 'fernlight.app.common.fnPreAppLoansSuccess',
    fails: 'fernlight.app.common.fnPreAppLoansFailure',
  });
}

function mutualFundWebView(address = '', ReqParam = ''): Promise<boolean> {
  return openPartnerPage({
    address,
    title: 'Mutual Fund',
    switches,
    post: { ReqParam },
    // On other phones the back key closes it.
    canClose: isIOS(),
    reports: 'fernlight.app.common.fnMutualFundSuccess',
    fails: 'fernlight.app.common.fnMutualFundFailure',
  });
}

function SGBWebView(address: string): Promise<boolean> {
  return openPartnerPage({
    address,
    title: 'Sovereign Gold Bond',
    switches,
    reports: 'fernlight.app.common.fnSGBSuccess',
    fails: 'fernlight.app.common.fnSGBFailure',
  });
}

interface PageReport {
  /** Only for the bank. */
  response?: unknown;
}

async function PreApproveLoanWebViewCB({ response }: PageReport): Promise<void> {
  const { referenceNum }: Partial<LoanPage> = pages.PreApproveLoans;
  if (!response || !referenceNum) return;
  const request = { PreApprovedLoansWebviewReq: { response, referenceNum, newApp: 'true' as const } };
  await relayReport(reportFromLoans, request, {
    node: 'PreApproveWebViewRes',
    actions: actionsOf('PreApproveLoans'),
  });
}

async function MutualFundWebViewCB({ response }: PageReport): Promise<void> {
  const { transactionNo: referenceNum }: Partial<FundsPage> = pages.mutualFundRes;
  if (!response || !referenceNum) return;
  await relayReport(
    reportFromFunds,
    { MutualFundWebviewReq: { response, referenceNum } },
    { node: 'MutualFundWebViewRes', actions: actionsOf('mutualFundRes') },
  );
}

async function SGBWebViewCB({ response }: PageReport): Promise<void> {
  if (!response) return;
  await relayReport(
    reportFromBonds,
    { SBGWebviewReq: { response } },
    { node: 'SGBWebViewRes', actions: actionsOf('SGB', !isIOS()) },
  );
}

const actionsOf = (page: 'PreApproveLoans' | 'mutualFundRes' | 'SGB', leadsHome = true) => ({
  DISBSUCCESS: goHome,
  /** The partner has logged the customer out: later reports from its page are ignored. */
  LOGOUT() {
    pages[page] = {};
    fernlight.plugin.closeWebview();
    if (leadsHome) goHome();
  },
});

/** New customers register with the partner in a browser, which ends the session. */
async function openMutualFundPage(address?: string): Promise<void> {
  const isLeaving = await leaveForBrowser(address, {
    question:
      'Your current session will be closed and redirected to browser for proceeding with Mutual fund KYC registration process',
  });
  if (!isLeaving) goHome();
}

/** The page reports to the service that opened it. What the customer does there may change the balances. */
const relay =
  (service: (report: PageReport) => Promise<void>) =>
  (report?: PageReport): void => {
    accounts.forget();
    void service(report ?? {});
  };

async function callLoyltyWrapper(): Promise<void> {
  const request = { InterfaceId: 'LoyltyRewardz_RequestToken' } as const;
  const reply = await callBank(fetchRewardsToken, { LoyltyRequest: request });
  if (!reply) return;
  await callLoyltyUserAPI(reply.Response?.[0].Data?.access_token);
}

async function callLoyltyUserAPI(ACCESS_TOKEN = ''): Promise<void> {
  const { eMail, custId } = Qzr.custDetails;
  const reply = await callBank(fetchRewardsPage, {
    LoyltyRequest: {
      InterfaceId: 'LoyltyRewardz_ValidateCustomer',
      EMAIL_ID: eMail,
      MOB_NO: ownMobile(),
      USER_ID: custId,
      ACCESS_TOKEN,
    },
  });
  if (!reply) return;
  const { sso_token = '', sso_url = '' } = reply.Response?.[0].Data ?? {};
  await launchLoyltyWebView(sso_token, sso_url);
}

async function launchLoyltyWebView(token: string, address: string): Promise<void> {
  closeOthers();
  await openPartnerPage({
    address: address && `${address}?sso_token=${token}`,
    title: 'Zerin Rewards',
    reports: 'fernlight.app.fnSuccess',
  });
}

publish(fernlight.app, {
  callLoyltyWrapper,
});
publish(fernlight.app.common, {
  callInitPreApproveLoan,
  callInitMutualFund,
  callInitSGB,
  fnPreAppLoansSuccess: relay(PreApproveLoanWebViewCB),
  fnMutualFundSuccess: relay(MutualFundWebViewCB),
  fnSGBSuccess: relay(SGBWebViewCB),
});
