import { fetchPensionPages, openSchemes } from '../../bank/insurance.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { openScreen } from '../../shell/screens.ts';
import { pensions } from './shared/screens.ts';

async function callInitNPS(): Promise<void> {
  reportStep('nps_home', 'nps_click');
  const reply = await callBank(fetchPensionPages, { NPSInitReq: {} });
  if (reply) pensions.open(reply.response);
}

async function Governmentschemeblockout(): Promise<void> {
  const reply = await callBank(openSchemes, { userId: Qzr.custDetails.custId });
  if (reply) openScreen('GovernmentScheme');
}

publish(fernlight.app, { Governmentschemeblockout });
publish(fernlight.app.common, { callInitNPS });
