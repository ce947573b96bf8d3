import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { askWorkflow } from '../../shell/documents/serviceRequests.ts';
import { tell } from '../../shell/question.ts';
import { belongsTo } from '../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ CPPS: {}, NPCIDetails: {} }) });

/** Opens a screen of positive pay: the menu has left its name in the store. */
function callInitCCPS(): Promise<void> {
  return openService({
    service: 'CPPSInitServiceValidator',
    body: () => ({ CPPSServiceReq: { Type: 'INIT' } }),
    options: {
      callId: 'N',
      result: { node: 'CPPSServiceRes' },
      failure: { any: ['QZR-LOGIN-TECH'] },
    },
    refuse: ({ response }) =>
      response?.CASAAccList?.length > 0 ? undefined : 'You are not allowed for this transaction.',
    keep({ response }) {
      Qzr.CPPS = response;
    },
    screen: retrieve('screenNameforCPPS'),
  });
}

/** Why mandates can't be shown, by the bank's codes. */
const refusals: Record<string, 'PLQ-ERROR' | 'PLQ-INFORMATION'> = {
  'VYL-ACTIONS-ERR': 'PLQ-ERROR',
  'VYL-ACTIONS-BLOCKOUT': 'PLQ-INFORMATION',
};

async function getNPCIMandateManagement(): Promise<void> {
  const answer = await askWorkflow(
    'SXE_NXH_MXE_IXT',
    { NPCIInitReq: { Type: 'Init' } },
    { paint: true, result: { node: 'NPCIInitRes', done: ['0', '1'] } },
  );
  if (!answer) return;
  const { statusCode, errorCode, errorMessage, response } = answer;
  // A customer without mandates reads so on the screen, where he also finds those that he has cancelled.
  const isRefused = statusCode === '1' && errorCode !== 'VYL-ACTIONS-INFO';
  if (isRefused) {
    await (refusals[errorCode] ? tell(refusals[errorCode], errorMessage) : tell('QZR-LOGIN-TECH'));
    return;
  }
  Qzr.NPCIDetails = (statusCode === '0' && response) || answer;
  fernlight.util.launchScreen('NPCIMandateManagement', 9);
}

const common = { callInitCCPS };
publish(fernlight.app.common, common);
publish(fernlight.app, { SerReq: { getNPCIMandateManagement } });
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
