import { findFunction, guarded } from '../../runtime/hooks';
import { fernlight, publish } from '../../runtime/namespace';
import { redirectURL } from './webPages';

/*
 * Pages of the investment and loan partners, shown above the app. What they report goes to the service that
 * has opened them; the service decides when the customer goes home.
 */
type Launched = 'isPreApprovedLoanLaunch' | 'isMutualFundLaunch';

/** `launched` tells the dashboard that the balances may have changed. */
const relay = (service: string, launched?: Launched) => (report: object) => {
  if (launched) globalThis[launched] = true;
  guarded(service, () => findFunction(`common.${service}`)?.(report));
};

function goHome(): void {
  fernlight.util.launchScreen('LandingPage', 9);
}

/** The partner's page wants a browser of its own. The customer's session doesn't stay open behind it. */
function redirectMutualFundurl(agreed: boolean): void {
  if (agreed) {
    redirectURL(lURLMUTUALFUND);
    fernlight.app.commonLogout();
  } else {
    fernlight.util.launchScreen('LandingPage');
  }
}

const app = { redirectMutualFundurl, redirectSGBurl: redirectMutualFundurl };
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
declare module '../../runtime/namespace' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
