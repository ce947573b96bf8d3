/*
 * Sends the customer on from the special dates menu. Adding first asks the bank, through the
 * shared validator, whether dates are open, while viewing fetches the saved dates before the next
 * screen is launched.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { asList } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { askDates, type SavedDate } from './shared/datesService.ts';

export const backPressed = wayBack({});

export async function onSelectMenu(entry: 'add' | 'view'): Promise<void> {
  const { common } = fernlight.app;
  if (entry === 'add') {
    reportTap('remind_me_add');
    await common.callDatesInitValidator('INIT');
  } else {
    reportTap('remind_me_edit');
    await ViewFetchDetails();
  }
}

async function ViewFetchDetails(): Promise<void> {
  const answer = await askDates('SpecialDatesWrapper', { serviceInterfaceName: 'View_Special_Date' });
  // `askDates` answers nothing once the customer knows why, so no second message is needed.
  if (!answer) return;
  const dates = asList<SavedDate>(answer.response?.data);
  // The list is put in the shared member before the launch. It replaces whatever was there, even
  // when it is empty.
  Qzr.CheckSplDatesStatus = dates;
  if (dates.length > 0) fernlight.util.launchScreen('View_Special_Dates', 9);
  else await tell('PLQ-INFORMATION', 'You have no special dates yet. Add one, and we remind you of it.');
}
