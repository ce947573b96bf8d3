import { findFunction, guarded } from '../../../runtime/hooks.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { leaveForBrowser } from '../../../shell/partners/openPage.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

declare global {
  var lURLMUTUALFUND: string | undefined;
  /** The page for share accounts. */
  var lURLDEMAT: string | undefined;
}

belongsTo('customer', { globals: () => ({ lURLMUTUALFUND: undefined, lURLDEMAT: undefined }) });

/*
 * Pages of the investment and loan partners, shown above the app. Their reports go to the service that opened them,
 * which decides when the customer returns home.
 */
type Launched = 'isPreApprovedLoanLaunch' | 'isMutualFundLaunch';

/** `launched` tells the dashboard that the balances may have changed. */
const relay = (service: string, launched?: Launched) => (report: object) => {
  if (launched) globalThis[launched] = true;
  guarded(service, () => findFunction(`common.${service}`)?.(report));
};

function goHome(): void {
  openScreen('LandingPage');
}

/** The partner's page needs a browser. */
function redirectMutualFundurl(agreed: boolean): void {
  if (agreed) void leaveForBrowser(lURLMUTUALFUND);
  else fernlight.util.launchScreen('LandingPage');
}

/** The partner reports the new account to the bank, so the session lasts a little longer. */
function redirectdematurl(agreed: boolean): void {
  if (agreed) void leaveForBrowser(lURLDEMAT, { stay: 12_000 });
}

const app = { redirectdematurl, redirectMutualFundurl, redirectSGBurl: redirectMutualFundurl };
const common = {
  fnPreAppLoansSuccess: relay('PreApproveLoanWebViewCB', 'isPreApprovedLoanLaunch'),
  fnMutualFundSuccess: relay('MutualFundWebViewCB', 'isMutualFundLaunch'),
  fnSGBSuccess: relay('SGBWebViewCB'),
  gotoHomeForPreApprovedLoan: goHome,
  gotoHomeForMutualFund: goHome,
  gotoHomeForSGB: goHome,
};
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
