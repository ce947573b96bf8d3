/*
 * Publishes the way into the mandates screen, which opens only after the shared record could be
 * renewed.
 */
import { fernlight, publish } from '../../runtime/namespace.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { mandates } from './shared/mandates.ts';

async function getNPCIMandateManagement(): Promise<void> {
  if (await mandates.renew()) openScreen('NPCIMandateManagement');
}

publish(fernlight.app, { SerReq: { getNPCIMandateManagement } });
