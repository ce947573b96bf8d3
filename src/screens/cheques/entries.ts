import { openPositivePay } from '../../bank/cheques.ts';
import { openService } from '../../kit/serviceEntry/serviceEntry.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { openScreen } from '../../shell/screens.ts';
import { mandates } from '../mandates/shared/mandates.ts';
import { knownCheques, newCheque } from './shared/screens.ts';

/** Opens a screen of positive pay. */
export function startPositivePay(kind: 'new' | 'known'): Promise<void> {
  return openService({
    service: openPositivePay,
    body: () => ({ CPPSServiceReq: { Type: 'INIT' } }),
    refuse: ({ CPPSServiceRes: { response } }) =>
      response?.CASAAccList?.length ? undefined : 'You are not allowed for this transaction.',
    screen: kind === 'new' ? newCheque : knownCheques,
    given: ({ CPPSServiceRes }) => CPPSServiceRes.response!,
  });
}

async function getNPCIMandateManagement(): Promise<void> {
  if (await mandates.renew()) openScreen('NPCIMandateManagement');
}

publish(fernlight.app.common, { callInitCCPS: startPositivePay });
publish(fernlight.app, { SerReq: { getNPCIMandateManagement } });
