import { openDates } from '../../bank/specialDates.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { callBank } from '../../shell/requests/callBank.ts';

/** Asks the bank whether special dates are available. "LAUNCH" opens their menu, "INIT" a new one. */
export async function openSpecialDates(type: 'LAUNCH' | 'INIT'): Promise<void> {
  reportTap('remind_me');
  const reply = await callBank(openDates, { SpecialDateReq: { Type: type } }, { callId: type });
  if (!reply) return;
  if (type === 'INIT') openScreen('SpecialDate_CategoryList');
  else openScreen('SpecialDates');
}

publish(fernlight.app.common, { callDatesInitValidator: openSpecialDates });
