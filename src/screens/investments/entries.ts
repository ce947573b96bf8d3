/*
 * Starts the visits to the partners for mutual funds, gold bonds and pensions, and relays what the
 * funds and bonds pages report to the bank. For these two the bank's reply is kept in `pages`,
 * because a proof screen may come between the reply and the call to `openFunds` or `openBonds`. An
 * action of the relayed report empties it again. Pensions keep nothing here: their addresses go
 * straight to the screen.
 */
import {
  type BondsPage,
  type FundsPage,
  fetchPensionPages,
  openBondsPartner,
  openFundsPartner,
  reportFromBonds,
  reportFromFunds,
} from '../../bank/investments.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { asText } from '../../runtime/values.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { isIOS } from '../../shell/device/device.ts';
import { openHome } from '../../shell/navigation/page.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { leaveForBrowser, openPartnerPage, relayReport } from '../../shell/partners/openPage.ts';
import {
  actionsOf,
  goHome,
  type PageReport,
  relay,
  start,
  switches,
} from '../../shell/partners/pageReports.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { pensions } from './shared/screens.ts';

/**
 * The replies start as empty objects and return to that when a report clears them. `Partial` makes
 * the readers below allow for missing fields.
 */
const pages = belongsTo('customer', {
  members: () => ({
    mutualFundRes: {} as Partial<FundsPage>,
    isKnownToFunds: false,
    SGB: {} as Partial<BondsPage>,
  }),
});

async function callInitMutualFund(): Promise<void> {
  reportTap('mutualfund');
  const funds = await callBank(openFundsPartner, { mutualFundInitReq: {} }, start);
  if (!funds) return;
  pages.mutualFundRes = funds.response!;
  // The case of the status does not matter: 'True' and 'TRUE' count as known too. This is set
  // before the page or the proof screen opens, because `openFunds` chooses its path by it.
  pages.isKnownToFunds = asText(funds.dionPanStatus).toLowerCase() === 'true';
  if (funds.MUTUALFUNDENABLE2FACTOR === 'Y') openScreen('MutualFundsTwoFA');
  else await openFunds();
}

/** Opens the funds, or first the registration of a customer who is new to the partner. */
export async function openFunds(): Promise<void> {
  const { posturl, enckey, webBrowserUrl }: Partial<FundsPage> = pages.mutualFundRes;
  // An unknown customer goes to the browser to register. For a known one, home opens only if the
  // partner's page answered true.
  if (!pages.isKnownToFunds) await openMutualFundPage(webBrowserUrl);
  else if (await mutualFundWebView(posturl, enckey)) openHome();
}

async function callInitSGB(): Promise<void> {
  reportTap('sovereign_gold_bond');
  const bonds = await callBank(openBondsPartner, { mutualFundInitReq: {} }, start);
  if (!bonds) return;
  pages.SGB = bonds.response!;
  // The proof is asked for only when there is an address to open. Without one, `openBonds` runs at
  // once, with an empty address.
  if (pages.SGB.redirectionURL && bonds.SGBENABLE2FACTOR === 'Y') {
    openScreen('SovereignGoldBondsPIN');
  } else await openBonds();
}

export async function openBonds(): Promise<void> {
  if (await SGBWebView(pages.SGB.redirectionURL ?? '')) openHome();
}

/**
 * The `enckey` of the reply arrives as `ReqParam` and is posted to the page under that name.
 */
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

async function MutualFundWebViewCB({ response }: PageReport): Promise<void> {
  const { transactionNo: referenceNum }: Partial<FundsPage> = pages.mutualFundRes;
  // The bank needs the transaction number with the report. Once the reply has been cleared there
  // is none, so a later report is dropped here.
  if (!response || !referenceNum) return;
  await relayReport(
    reportFromFunds,
    { MutualFundWebviewReq: { response, referenceNum } },
    {
      node: 'MutualFundWebViewRes',
      actions: actionsOf(() => {
        pages.mutualFundRes = {};
      }),
    },
  );
}

/**
 * Sends no transaction number, unlike the report from the funds, so an emptied `SGB` does not stop
 * a report.
 */
async function SGBWebViewCB({ response }: PageReport): Promise<void> {
  if (!response) return;
  await relayReport(
    reportFromBonds,
    { SBGWebviewReq: { response } },
    {
      node: 'SGBWebViewRes',
      actions: actionsOf(() => {
        pages.SGB = {};
      }, !isIOS()),
    },
  );
}

/** New customers register with the partner in a browser, which ends the session. */
async function openMutualFundPage(address?: string): Promise<void> {
  const isLeaving = await leaveForBrowser(address, {
    question:
      'Your current session will be closed and redirected to browser for proceeding with Mutual fund KYC registration process',
  });
  // Without this, a customer who does not leave for the browser would stay where the visit began,
  // possibly on the proof screen.
  if (!isLeaving) goHome();
}

async function callInitNPS(): Promise<void> {
  reportStep('nps_home', 'nps_click');
  const reply = await callBank(fetchPensionPages, { NPSInitReq: {} });
  // The addresses are passed on as the screen's data, and without a reply the screen does not
  // open.
  if (reply) pensions.open(reply.response);
}

// The two success names must match the strings given as `reports` when the partner pages are
// opened, since the pages' reports are addressed by those names.
publish(fernlight.app.common, {
  callInitNPS,
  callInitMutualFund,
  callInitSGB,
  fnMutualFundSuccess: relay(MutualFundWebViewCB),
  fnSGBSuccess: relay(SGBWebViewCB),
});
