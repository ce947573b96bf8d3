import { openCardSystem, reportFromCardSystem } from '../../../bank/creditCard.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportTap } from '../../../shell/analytics.ts';
import { isIOS } from '../../../shell/device/device.ts';
import { openPartnerPage, relayReport } from '../../../shell/partners/openPage.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { cardPayment } from './screens.ts';

/** Opens the credit card system on top of the app. */
export async function CCMValidateCustIDAPI(): Promise<void> {
  const { plugin } = fernlight;
  reportTap('credit_card');
  const reply = await callBank(openCardSystem, {});
  if (!reply) return;
  if (isIOS()) plugin.closeWebview();
  await openPartnerPage({
    address: reply.appRes.Response?.REDIRECTURL ?? '',
    title: 'Credit Card System',
    switches: { isCloseWebAPICB: 'N', backButton: 'N' },
    reports: 'fernlight.app.CCMURLSuccess',
    fails: 'fernlight.app.CCMURLFailure',
  });
}

/** Passes every report of the page to the bank, which may want the card's bill to be paid from an account. */
function CCMURLSuccess(report?: { response?: string }): void {
  if (!report?.response) return;
  void relayReport(
    reportFromCardSystem,
    { requstPayload: report },
    {
      node: 'appRes',
      stays: true,
      actions: {
        CRPAY({ Response: bill }, { Response: received }) {
          fernlight.plugin.closeWebview();
          if (bill && received) cardPayment.open({ bill, received });
        },
      },
    },
  );
}

publish(fernlight.app, { CCMValidateCustIDAPI, CCMURLSuccess, CCMURLFailure: (): void => {} });
