import { bank } from '../../appconfig/bank.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { isLoggedIn } from '../../runtime/server/mark.ts';
import { isSafeAddress } from '../links/addresses.ts';
import { tell } from '../question.ts';
import { isOrderUnderWay, pause } from '../requests/orders.ts';

/** Addresses come from outside: only pages of the web are opened. */
const isWebAddress = (address: string): boolean => /^https?:\/\//i.test(address);

const unheard = 'fernlight.app.common.emptyFun';

/** Opens an address in the phone's browser. `fails` names the function that the phone calls if it can't. */
export function openWebAddress(address: unknown, fails = unheard): void {
  const url = String(address ?? '').trim();
  if (isWebAddress(url)) fernlight.plugin.openUrl({ url, successCallback: unheard, failureCallback: fails });
}

/** Shows a page of the bank above the app, until it is done or the customer closes it. */
export function showBankPage(URL: string | undefined, titleText: string): void {
  if (!URL || !isSafeAddress(URL)) {
    void tell('PLQ-ERROR', 'Invalid Response Received');
    return;
  }
  fernlight.plugin.launchWebview({
    URL,
    titleText,
    showAlert: 'NO',
    alertMsg: '',
    cancelButton: 'Y',
    successCallback: 'fernlight.app.fnSuccess',
    failureCallback: 'fernlight.app.fnFailure',
  });
}

/** A page of the bank or of a partner, shown above the app, has reached an address. */
function fnSuccess(report?: { URL?: string }): void {
  if (report?.URL === bank.webPagesEnd) fernlight.plugin.closeWebview();
}

async function sayUnopened(): Promise<void> {
  // The logout that may follow would take the message away.
  do await pause();
  while (isLoggedIn() && isOrderUnderWay());
  await tell('PLQ-ERROR', 'The page could not be opened,<br> Please try after sometime.');
}

const fnFailure = (): void => void sayUnopened();

/** The bank's session has ended: no partner's page stays open above the app. */
function sessionerror(): void {
  fernlight.plugin.closeWebview();
}

publish(fernlight.app, { redirectURL: openWebAddress, fnSuccess, fnFailure, sessionerror });
