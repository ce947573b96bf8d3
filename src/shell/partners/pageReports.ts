import { fernlight } from '../../runtime/namespace.ts';
import { accounts } from '../accounts/list.ts';
import { openHome } from '../navigation/page.ts';
import { openScreen } from '../navigation/screens.ts';
import type { CallOptions } from '../requests/callBank.ts';

/*
 * Loans, funds and bonds are partners' pages, shown above the app. Their reports go to the bank, so that its session
 * lasts as long as the customer works there, and ends with it.
 */

/** For the request that opens such a page. */
export const start: CallOptions = {
  afterFailure: (cause) => cause === 'empty' && openHome(),
};

/** Settings of the pages whose reports go to the bank. */
export const switches = { isCloseWebAPICB: 'N' };

export const goHome = (): void => openScreen('LandingPage');

/** What the bank's answer to a report can ask for. */
export const actionsOf = (forget: () => void, leadsHome = true) => ({
  DISBSUCCESS: goHome,
  /** The partner has logged the customer out: later reports from its page are ignored. */
  LOGOUT() {
    forget();
    fernlight.plugin.closeWebview();
    if (leadsHome) goHome();
  },
});

export interface PageReport {
  /** Only for the bank. */
  response?: unknown;
}

/** The page reports to the service that opened it. What the customer does there may change the balances. */
export const relay =
  (service: (report: PageReport) => Promise<void>) =>
  (report?: PageReport): void => {
    accounts.forget();
    void service(report ?? {});
  };
