import { bank } from '../../../appconfig/bank.ts';
import { accountUnconfirmed, beginAccount, finishAccount } from '../../../bank/login.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { offerActions } from '../../../shell/links/actions.ts';
import { isSafeAddress } from '../../../shell/links/addresses.ts';
import { ask, tell } from '../../../shell/question.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** The bank's reference for the account that is being opened. */
let uniqueRefNo = '';
belongsTo('customer', {
  forget: () => {
    uniqueRefNo = '';
  },
});

/** The page's result if the customer has only logged in. */
const nothingToSend = 'param1=QZRRLogin&param2=';

/** Opens a new savings account on a page of the bank, before any login. */
export async function startAccountOpening(): Promise<void> {
  reportStep('signup_aos_click');
  const question = 'You are about to open a new savings account. Do you want to continue?';
  if (!(await ask(question, { yes: 'YES', no: 'NO' }))) return;
  const journey = await callBank(beginAccount, { tbMbAosReg: { actioncode: '0' } });
  if (!journey) return;
  uniqueRefNo = journey.uniqueRefNo;
  if (isSafeAddress(journey.url)) openAosWebView(journey.url);
  else await tell('QZR-LOGIN-TECH');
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
  if (!response || response.includes(nothingToSend)) return;
  const tbMbAosReg = { actioncode: '1', uniqueRefNo, encryptedString: response } as const;
  await callBank(
    finishAccount,
    { tbMbAosReg },
    {
      anywhere: true,
      afterFailure(cause) {
        // The phone has told the customer to try again.
        if (cause === 'unsent') void tell(...accountUnconfirmed);
      },
    },
  );
}

offerActions({ openAccount: () => startAccountOpening() }, { beforeLogin: true });

publish(fernlight.app, { signup: { callGetAOSTokenconfirmation: startAccountOpening, openAosWebViewSCB } });
