import { openPositivePay } from '../../bank/cheques.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { openScreen } from '../../shell/screens.ts';
import { belongsTo } from '../../shell/session/owners.ts';
import { mandates } from './shared/mandates.ts';

belongsTo('customer', { members: () => ({ CPPS: {} }) });

/** Opens a screen of positive pay, which the menu has named in the store. */
export function callInitCCPS(): Promise<void> {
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
  if (await mandates.renew()) openScreen('NPCIMandateManagement');
}

const common = { callInitCCPS };
publish(fernlight.app.common, common);
publish(fernlight.app, { SerReq: { getNPCIMandateManagement } });
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
