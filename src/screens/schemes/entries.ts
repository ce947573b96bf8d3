import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';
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

const common = { callInitNPS };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
