import { bank } from '../../../appconfig/bank.ts';
import { openAccount } from '../../../bank/login.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isSafeAddress } from '../../../shell/addresses.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/callBank.ts';
import { offerActions } from '../../../shell/navigation.ts';
import { ask, tell } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** The bank's reference for the account that is being opened. */
let uniqueRefNo = '';
belongsTo('customer', {
  forget: () => {
    uniqueRefNo = '';
  },
});

/** Steps of opening an account: the bank gives the address of its page, then takes the page's result. */
const steps = { begin: '0', finish: '1' };

/** The page's result if the customer has only logged in. */
const nothingToSend = 'param1=QZRRLogin&param2=';

/** Opens a new savings account on a page of the bank, before any login. */
export async function startAccountOpening(): Promise<void> {
  reportStep('signup_aos_click');
  const question = 'You are about to open a new savings account. Do you want to continue?';
  if (!(await ask(question, { yes: 'YES', no: 'NO' }))) return;
  const journey = await callStep(steps.begin);
  if (!journey) return;
  uniqueRefNo = journey.uniqueRefNo;
  if (isSafeAddress(journey.url)) openAosWebView(journey.url);
  else await tell('QZR-LOGIN-TECH');
}

function callStep(actioncode: string, encryptedString?: string) {
  const result = encryptedString && { uniqueRefNo, encryptedString };
  const tbMbAosReg = { actioncode, ...(result || {}) };
  return callBank(openAccount, { tbMbAosReg }, { callId: actioncode });
}

function openAosWebView(URL: string): void {
  fernlight.plugin.launchWebview({
    URL,
    titleText: 'Mavro Account Opening',
    showAlert: 'YES',
    alertMsg: 'Do you want to come out of Account Opening Process?',
    cancelButton: 'Y',
    successCallback: 'fernlight.app.signup.openAosWebViewSCB',
    failureCallback: 'fernlight.app.fnFailure',
  });
}

/** The page reports every address it reaches, and its result with one of them. */
async function openAosWebViewSCB({ URL, response }: { URL?: string; response?: string }): Promise<void> {
  // The page must not hide the bank's reply to the result.
  if (URL === bank.accountOpeningEnd) fernlight.plugin.closeWebview();
  if (response && !response.includes(nothingToSend)) await callStep(steps.finish, response);
}

offerActions({ openAccount: () => startAccountOpening() }, { beforeLogin: true });

publish(fernlight.app, { signup: { callGetAOSTokenconfirmation: startAccountOpening, openAosWebViewSCB } });
