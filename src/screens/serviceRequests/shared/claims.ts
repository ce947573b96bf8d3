import { openPortal, reportFromPortal } from '../../../bank/serviceRequests.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isSafeAddress } from '../../../shell/links/addresses.ts';
import { openHome } from '../../../shell/navigation/page.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { leaveForBrowser, partnerQuestion, relayReport } from '../../../shell/partners/openPage.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** Names the portal's page to the bank until the customer leaves it. */
let referenceNum: string | undefined;
belongsTo('customer', {
  forget: () => {
    referenceNum = undefined;
  },
});

/** Opens the portal in a browser. The session lasts long enough for it to start. */
async function clickofODR(): Promise<void> {
  const request = { DigitalChannelReq: { custId: Qzr.custDetails.custId } };
  const portal = await callBank(openPortal, request);
  if (!portal) return;
  referenceNum = portal.referenceNum;
  const question = partnerQuestion('You will be redirected to our Webportal please confirm to proceed');
  const hasLeft = watchScreen();
  await leaveForBrowser(portal.url, { question, stay: 12_000 });
  // The customer returns home whatever they answered. Without a portal there was no question.
  if (isSafeAddress(portal.url) && !hasLeft()) openHome();
}

function gotoHomeForODR(): void {
  openScreen('LandingPage');
}

/** Handles the portal's reports if the container shows it above the app. */
async function ODRWebViewCB({ response }: { response?: string }): Promise<void> {
  if (!response || !referenceNum) return;
  const request = { DigitalChannelWebviewReq: { response, referenceNum } };
  await relayReport(reportFromPortal, request, {
    node: 'DigitalChannelWebViewRes',
    actions: {
      LOGOUT() {
        referenceNum = undefined;
        fernlight.plugin.closeWebview();
        gotoHomeForODR();
      },
    },
  });
}

publish(fernlight.app.common, { ODRWebViewCB });
publish(fernlight.app, { SerReq: { clickofODR } });
