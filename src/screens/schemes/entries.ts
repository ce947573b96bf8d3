import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
import { callBank } from '../../shell/callBank.ts';
import { askForPartner } from '../../shell/partners/partnerStart.ts';
import { tell } from '../../shell/question.ts';
import { belongsTo } from '../../shell/session/owners.ts';

/** Pages of the pension system's partner. */
export interface PensionPages {
  NPSREG_PROTEAN_URL: string;
  NPSSUBSEQ_PROTEAN_URL: string;
}

belongsTo('customer', { members: () => ({ NPS: undefined as PensionPages | undefined }) });

async function callInitNPS(): Promise<void> {
  reportStep('nps_home', 'nps_click');
  const pension = await askForPartner<PensionPages>('NPSinitService', { body: { NPSInitReq: {} } });
  if (!pension) return;
  Qzr.NPS = pension.response;
  if (pension.response) fernlight.util.launchScreen('National_Pension_System', 9);
  else await tell('PLQ-ERROR', 'Invalid Response Received');
}

async function Governmentschemeblockout(): Promise<void> {
  const reply = await callBank(
    'socialsecurity_BlockoutCall',
    { userId: Qzr.custDetails.custId },
    { callId: '', paint: true, failure: { otherStatus: ['QZR-LOGIN-TECH'] } },
  );
  if (!reply) return;
  if (reply.status === 'success' && reply.statusCode === '0') {
    fernlight.util.launchScreen('GovernmentScheme', 9);
  } else if (reply.statusCode === '1' && reply.errorCode === 'VYL-ACTIONS-INFO') {
    await tell('PLQ-INFO-001', reply.errorMessage);
  } else if (
    reply.statusCode === '1' &&
    (reply.errorCode === 'VYL-ACTIONS-ERR' || reply.StatusCode === '1')
  ) {
    await tell('PLQ-ERROR', reply.errorMessage);
  } else {
    await tell('QZR-LOGIN-TECH');
  }
}

const app = { Governmentschemeblockout };
const common = { callInitNPS };
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../../runtime/namespace.ts' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
