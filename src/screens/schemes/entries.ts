import { fetchPensionPages, openSchemes, type PensionPages } from '../../bank/schemes.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { openScreen } from '../../shell/screens.ts';
import { belongsTo } from '../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ NPS: undefined as PensionPages | undefined }) });

async function callInitNPS(): Promise<void> {
  reportStep('nps_home', 'nps_click');
  const reply = await callBank(fetchPensionPages, { NPSInitReq: {} }, { paint: true });
  if (!reply) return;
  Qzr.NPS = reply.response;
  openScreen('National_Pension_System');
}

async function Governmentschemeblockout(): Promise<void> {
  const reply = await callBank(openSchemes, { userId: Qzr.custDetails.custId }, { paint: true });
  if (reply) openScreen('GovernmentScheme');
}

publish(fernlight.app, { Governmentschemeblockout });
publish(fernlight.app.common, { callInitNPS });
