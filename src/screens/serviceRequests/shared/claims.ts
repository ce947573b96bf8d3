import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { isSafeAddress } from '../../../shell/addresses.ts';
import { callBank } from '../../../shell/callBank.ts';
import { leaveForBrowser, relayReport } from '../../../shell/partners/openPage.ts';
import { tell } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** The bank's portal for payments that went wrong, as it has been opened for the customer. */
export interface Portal {
  Status: string;
  url?: string;
  referenceNum?: string;
  errorMessage?: string;
}

belongsTo('customer', { members: () => ({ ODRResponse: {} }) });

/** Leads to the portal, which wants a browser of its own. The session stays long enough for it to begin. */
async function clickofODR(): Promise<void> {
  const request = { DigitalChannelReq: { custId: Qzr.custDetails.custId } };
  const portal = await callBank<Portal>('DigitalChannelRequestInit', request, { callId: '' });
  if (!portal) return;
  if (portal.Status !== 'success') {
    await tell('PLQ-ERROR', portal.errorMessage);
    return;
  }
  Qzr.ODRResponse = portal;
  const question = 'You will be redirected to our Webportal please confirm to proceed';
  const hasLeft = watchScreen();
  await leaveForBrowser(portal.url, { question, stay: 12_000 });
  // Home, whatever he has answered; without a portal there was no question.
  if (isSafeAddress(portal.url) && !hasLeft()) fernlight.app.gCommonHome();
}

function gotoHomeForODR(): void {
  fernlight.util.launchScreen('LandingPage', 9);
}

/** What the portal reports when the container shows it above the app. */
async function ODRWebViewCB({ response }: { response?: string }): Promise<void> {
  const { referenceNum }: Partial<Portal> = Qzr.ODRResponse;
  if (!response || !referenceNum) return;
  const request = { DigitalChannelWebviewReq: { response, referenceNum } };
  await relayReport('DigitalChannelRequestWebviewCB', request, {
    node: 'DigitalChannelWebViewRes',
    actions: {
      LOGOUT() {
        Qzr.ODRResponse = {};
        fernlight.plugin.closeWebview();
        gotoHomeForODR();
      },
    },
  });
}

const common = { ODRWebViewCB, gotoHomeForODR };
publish(fernlight.app.common, common);
publish(fernlight.app, { SerReq: { clickofODR } });
type Published = typeof common;
declare module '../../../runtime/namespace.ts' {
  interface Common extends Published {}
}
