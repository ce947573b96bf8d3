/*
 * Fetches the states for the list, then the address of the holiday page for the one tapped. Both
 * requests travel in an envelope that is opened before use.
 */
import { fetchHolidayPage, fetchHolidayStates, type HolidayState } from '../../bank/branches.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { callEnvelope, openEnvelope } from '../../shell/requests/envelope.ts';

export async function load_HolidayCalendar(): Promise<void> {
  const reply = await callBank(
    fetchHolidayStates,
    callEnvelope('0040', { Option: 'holidaystate', Custid: Qzr.custDetails.custId }),
  );
  // Without a reply the list gets no array; a reply without states counts as an empty list.
  fillList('calendarList', reply && (openEnvelope(reply)?.HolidayStateList ?? []));
}

/** The bank has a page for each state. */
export async function selectStateList(row: Element): Promise<void> {
  const request = callEnvelope('0041', {
    SERVICE_TYPE: 'Service',
    Option: 'holidaydet',
    statedet: recordOf<HolidayState>(row).State,
  });
  const address = openEnvelope(await callBank(fetchHolidayPage, request));
  // Without an address the customer stays on the list.
  if (address) showBankPage(address, 'Holiday Calendar');
}
