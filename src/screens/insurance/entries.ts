/*
 * Publishes the way into the government schemes. The screen opens only when the bank replies to a
 * request with the customer's id.
 */
import { openSchemes } from '../../bank/insurance.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { callBank } from '../../shell/requests/callBank.ts';

async function Governmentschemeblockout(): Promise<void> {
  const reply = await callBank(openSchemes, { userId: Qzr.custDetails.custId });
  if (reply) openScreen('GovernmentScheme');
}

publish(fernlight.app, { Governmentschemeblockout });
