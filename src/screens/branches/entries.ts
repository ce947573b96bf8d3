import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { askDates } from './shared/datesService.ts';

/** Asks the bank whether special dates are open now. "LAUNCH" leads to their menu, "INIT" to a new one. */
async function callDatesInitValidator(type: string): Promise<void> {
  reportTap('remind_me');
  const answer = await askDates('SpecialDatesInitValidator', { Type: type }, type);
  if (!answer) return;
  Qzr.CheckSplDatesStatus = {};
  if (type === 'INIT') fernlight.util.launchScreen('SpecialDate_CategoryList', 9);
  else if (type === 'LAUNCH') fernlight.util.launchScreen('SpecialDates', 9);
  else Qzr.CheckSplDatesStatus = answer;
}

const common = { callDatesInitValidator };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
