/*
 * Lists the states that have a holiday calendar and opens the bank's page for the one selected.
 * The first request fills `calendarList`; a selected row is then turned back into its record,
 * whose `State` goes into the second request, and the answer to that is the page's address.
 */
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/envelope.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { tell } from '../../shell/question.ts';

export async function load_HolidayCalendar(): Promise<void> {
  const reply = await callBank(
    'HolidayCalendar',
    callEnvelope('0040', { Option: 'holidaystate', Custid: Qzr.custDetails.custId }),
  );
  // `listFailed` is for a missing reply only. A reply without a `HolidayStateList` still goes to
  // `fillList`.
  if (reply) fillList('calendarList', asList(openEnvelope(reply)?.HolidayStateList));
  else listFailed('calendarList');
}

/** The bank has a page for each state. */
export async function selectStateList(row: Element): Promise<void> {
  const request = callEnvelope('0041', {
    SERVICE_TYPE: 'Service',
    Option: 'holidaydet',
    statedet: recordOf(row)?.State,
  });
  const reply = await callBank('HolidayCalendarDetails', request);
  if (!reply) return;
  const address = openEnvelope<string>(reply);
  // An empty address is reported to the customer, while a missing reply has already ended the
  // function.
  if (address) showBankPage(address, 'Holiday Calendar');
  else await tell('PLQ-ERROR', 'No response data.');
}

export const backPressed = wayBack();
