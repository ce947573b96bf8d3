import { fetchMandates, hasNone, openPositivePay } from '../../bank/cheques.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { callBank } from '../../shell/callBank.ts';
import { belongsTo } from '../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ CPPS: {}, NPCIDetails: {} }) });

/** Opens a screen of positive pay: the menu has left its name in the store. */
function callInitCCPS(): Promise<void> {
  return openService({
    service: openPositivePay,
    body: () => ({ CPPSServiceReq: { Type: 'INIT' } }),
    refuse: ({ CPPSServiceRes: { response } }) =>
      response?.CASAAccList?.length ? undefined : 'You are not allowed for this transaction.',
    keep({ CPPSServiceRes }) {
      Qzr.CPPS = CPPSServiceRes.response;
    },
    screen: retrieve('screenNameforCPPS'),
  });
}

async function getNPCIMandateManagement(): Promise<void> {
  const reply = await callBank(
    fetchMandates,
    {
      NPCIInitReq: { Type: 'Init' },
      srxfnxds: 'SXE_NXH_MXE_IXT',
      appVersion: fernlight.plugin.getAppversion(),
    },
    { paint: true },
  );
  if (!reply) return;
  const { response, ...answer } = reply.NPCIInitRes;
  // Only then does a text beside the list say why it is empty.
  Qzr.NPCIDetails = { ...(hasNone(answer) && answer), ...response };
  fernlight.util.launchScreen('NPCIMandateManagement', 9);
}

const common = { callInitCCPS };
publish(fernlight.app.common, common);
publish(fernlight.app, { SerReq: { getNPCIMandateManagement } });
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
