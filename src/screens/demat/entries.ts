import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { isIOS } from '../../shell/device.ts';
import { ownMobile } from '../../shell/identifiers.ts';
import { leaveForBrowser, openPartnerPage, relayReport } from '../../shell/partners/openPage.ts';
import { askForPartner } from '../../shell/partners/partnerStart.ts';
import { tell } from '../../shell/question.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import './shared/menuEntries.ts';
import './shared/partnerPages.ts';

declare global {
  // biome-ignore lint/suspicious/noExplicitAny: the partner's reply as it came.
  var gMFResponse: any;
  var gSGBfinalurl: string;
}

belongsTo('customer', { globals: () => ({ gMFResponse: '', gSGBfinalurl: '' }) });

/*
 * Loans, funds, bonds and rewards are the partners' pages, which stand above the app. What these report goes to the
 * bank, so that its session lives as long as the customer works there, and ends with it.
 */

export interface LoanPage {
  finalurl: string;
  referenceNum: string;
}

export interface FundsPage {
  posturl: string;
  /** Tells the partner who comes. Only ever in memory. */
  enckey: string;
  /** For a customer whom the partner has to get to know first. */
  webBrowserUrl: string;
  transactionNo: string;
}

export interface BondsPage {
  redirectionURL: string;
}

belongsTo('customer', {
  members: () => ({
    PreApproveLoans: {} as Partial<LoanPage>,
    mutualFundRes: {} as Partial<FundsPage>,
    SGB: {} as Partial<BondsPage>,
  }),
});

const noPage = () => tell('PLQ-ERROR', 'Invalid Response Received');
const goHome = (): void => fernlight.util.launchScreen('LandingPage', 9);

function report(screen: string): void {
  reportTap(screen);
}

async function callInitPreApproveLoan(): Promise<void> {
  report('pre_aproved_loan');
  const loan = await askForPartner<LoanPage>('preApprovedLoaninitcall', {
    body: { cust_id: Qzr.custDetails.custId },
    node: 'PreApproveLoansRes',
    failed: (reason) => {
      if (!reason) fernlight.app.gCommonHome();
    },
  });
  if (!loan) return;
  Qzr.PreApproveLoans = loan.response ?? {};
  await launchPreApprovedLoanWebView(Qzr.PreApproveLoans.finalurl);
}

async function callInitMutualFund(): Promise<void> {
  report('mutualfund');
  const funds = await askForPartner<FundsPage>('MutualFundInquiry', {
    body: { mutualFundInitReq: {} },
    failed: () => fernlight.app.gCommonHome(),
  });
  if (!funds) return;
  Qzr.mutualFundRes = funds.response ?? {};
  globalThis.gMFResponse = funds;
  if (!funds.response) await noPage();
  else if (funds.MUTUALFUNDENABLE2FACTOR === 'Y') fernlight.util.launchScreen('MutualFundsTwoFA', 9);
  else await openFunds();
}

/** Leads on to the funds, or first to where the partner gets to know the customer. */
export async function openFunds(): Promise<void> {
  const { posturl, enckey, webBrowserUrl }: Partial<FundsPage> = Qzr.mutualFundRes;
  if (String(gMFResponse.dionPanStatus).toLowerCase() !== 'true') await openMutualFundPage(webBrowserUrl);
  else if (await mutualFundWebView(posturl, enckey)) fernlight.app.gCommonHome();
}

async function callInitSGB(): Promise<void> {
  report('sovereign_gold_bond');
  const bonds = await askForPartner<BondsPage>('SovereignGoldBondService', {
    body: { mutualFundInitReq: {} },
    failed: () => fernlight.app.gCommonHome(),
  });
  if (!bonds) return;
  Qzr.SGB = bonds.response ?? {};
  globalThis.gSGBfinalurl = Qzr.SGB.redirectionURL ?? '';
  if (!gSGBfinalurl) await noPage();
  else if (bonds.SGBENABLE2FACTOR === 'Y') fernlight.util.launchScreen('SovereignGoldBondsPIN', 9);
  else await openBonds();
}

export async function openBonds(): Promise<void> {
  if (await SGBWebView(gSGBfinalurl)) fernlight.app.gCommonHome();
}

/** An iPhone shows one page at a time. */
function closeOthers(): void {
  if (isIOS()) fernlight.plugin.closeWebview();
}

/** For the pages whose reports go to the bank. */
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
    // On the others the phone's back key does that.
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
  /** For the bank alone. */
  response?: unknown;
}

async function PreApproveLoanWebViewCB({ response }: PageReport): Promise<void> {
  const { referenceNum }: Partial<LoanPage> = Qzr.PreApproveLoans;
  if (!response || !referenceNum) return;
  const request = { PreApprovedLoansWebviewReq: { response, referenceNum, newApp: 'true' } };
  await relayReport('PreApprovedLoansWebviewCB', request, {
    node: 'PreApproveWebViewRes',
    actions: { DISBSUCCESS: goHome, LOGOUT: () => endPage('PreApproveLoans') },
  });
}

async function MutualFundWebViewCB({ response }: PageReport): Promise<void> {
  const { transactionNo: referenceNum }: Partial<FundsPage> = Qzr.mutualFundRes;
  if (!response || !referenceNum) return;
  await relayReport(
    'MutualFundWebviewCB',
    { MutualFundWebviewReq: { response, referenceNum } },
    {
      node: 'MutualFundWebViewRes',
      actions: { DISBSUCCESS: goHome, LOGOUT: () => endPage('mutualFundRes') },
    },
  );
}

async function SGBWebViewCB({ response }: PageReport): Promise<void> {
  if (!response) return;
  await relayReport(
    'SGBWebviewCB',
    // The bank writes it so.
    { SBGWebviewReq: { response } },
    { node: 'SGBWebViewRes', actions: { DISBSUCCESS: goHome, LOGOUT: () => endPage('SGB', !isIOS()) } },
  );
}

/** The partner has logged the customer out: what still comes from its page counts no more. */
function endPage(page: 'PreApproveLoans' | 'mutualFundRes' | 'SGB', leadsHome = true): void {
  Qzr[page] = {};
  fernlight.plugin.closeWebview();
  if (leadsHome) goHome();
}

/** The partner gets to know new customers in a browser, which ends the session. */
async function openMutualFundPage(address?: string): Promise<void> {
  globalThis.lURLMUTUALFUND = address;
  const isLeaving = await leaveForBrowser(address, {
    question:
      'Your current session will be closed and redirected to browser for proceeding with Mutual fund KYC registration process',
  });
  if (!isLeaving) goHome();
}

interface RewardsReply {
  Status: string;
  ErrorMessage?: string;
  Response?: RewardsAnswer | RewardsAnswer[];
}

interface RewardsAnswer {
  Code: string;
  Message?: string;
  Data?: Record<string, string>;
}

/** Asks the partner that runs the rewards. Answers nothing once the customer knows why he can't go there. */
async function askRewards(
  InterfaceId: string,
  customer: object = {},
): Promise<Record<string, string> | undefined> {
  const request = { LoyltyRequest: { InterfaceId: `LoyltyRewardz_${InterfaceId}`, ...customer } };
  const reply = await callBank<RewardsReply>('LoyltyRewardzWrapper', request, { paint: true });
  if (!reply) return undefined;
  const [answer] = asList(reply.Response);
  const isAnswered = reply.Status === '0' && answer !== undefined;
  if (isAnswered && answer.Code === '200') return answer.Data ?? {};
  const reason = isAnswered && 'Message' in answer ? answer.Message || undefined : reply.ErrorMessage;
  const isExplained = isAnswered || reply.Status === '1';
  // With an empty text the bank wants nothing said.
  if (!isExplained || reason !== '') await tell('PLQ-ERROR', isExplained ? reason : '');
  return undefined;
}

async function callLoyltyWrapper(): Promise<void> {
  const access = await askRewards('RequestToken');
  if (access) await callLoyltyUserAPI(access.access_token ?? '');
}

async function callLoyltyUserAPI(ACCESS_TOKEN: string): Promise<void> {
  const { eMail, custId } = Qzr.custDetails;
  const customer = await askRewards('ValidateCustomer', {
    EMAIL_ID: eMail,
    MOB_NO: ownMobile(),
    USER_ID: custId,
    ACCESS_TOKEN,
  });
  if (customer) await launchLoyltyWebView(customer.sso_token, customer.sso_url);
}

async function launchLoyltyWebView(token = '', address = ''): Promise<void> {
  closeOthers();
  await openPartnerPage({
    address: address && `${address}?sso_token=${token}`,
    title: 'Zerin Rewards',
    reports: 'fernlight.app.fnSuccess',
  });
}

const app = { callLoyltyWrapper };
const common = {
  callInitPreApproveLoan,
  callInitMutualFund,
  callInitSGB,
  PreApproveLoanWebViewCB,
  MutualFundWebViewCB,
  SGBWebViewCB,
};
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../../runtime/namespace.ts' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
