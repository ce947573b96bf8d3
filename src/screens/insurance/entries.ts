import { openSchemes } from '../../bank/insurance.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { callBank } from '../../shell/callBank.ts';
import { openScreen } from '../../shell/screens.ts';

async function Governmentschemeblockout(): Promise<void> {
  const reply = await callBank(openSchemes, { userId: Qzr.custDetails.custId });
  if (reply) openScreen('GovernmentScheme');
}

publish(fernlight.app, { Governmentschemeblockout });
