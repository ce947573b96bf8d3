import { fetchAssessee, fetchTaxYears } from '../../bank/tax.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { taxForm, taxInquiry } from './shared/screens.ts';

function openTaxForm(event?: [screen: string, event: string]): Promise<void> {
  return openService({
    event,
    service: fetchAssessee,
    body: () => ({
      form15GHServiceReq: { Type: 'INIT' },
      srxfnxds: 'NCN_3B0_AFC_DZB',
      appVersion: fernlight.plugin.getAppversion(),
    }),
    keep() {
      if (event) reportStep('deposit_opened_successfully', 'submit_form_15g-h');
    },
    screen: taxForm,
    given: ({ form15GHServiceRes }) => form15GHServiceRes.response,
  });
}

async function callTDSInquiry(): Promise<void> {
  reportTap('tds_inquiry');
  const reply = await callBank(fetchTaxYears, { TDSInitReq: {} });
  if (reply) taxInquiry.open(reply.TDSInitRes);
}

publish(fernlight.app, {
  DepositMenu: { callForm15GH: () => openTaxForm(['form_15_gh', 'form_15_gh_click']), callTDSInquiry },
  SerReq: { SRcheckAuthForm15GH: () => openTaxForm() },
});
