/*
 * Books a video call for the customer's KYC. The slots from the bank are kept in `callBooking`,
 * and both the calendar and the list of times read them from there. Selecting a day fills the
 * list, and tapping a time stores it in `time` and reveals the booking button. `readForm` gathers
 * day, time and language into a `Call`, which the confirmation and the order then use. A fresh
 * attempt fetches the slots again, as the old ones may be taken.
 */
import { bookCall, type VideoSlots } from '../../bank/videoCalls.ts';
import { fillChosen, fillField } from '../../kit/field/values.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { order, orderFlow } from '../../kit/order/order.ts';
import { pick } from '../../kit/picker/picker.ts';
import { readFields, showFault } from '../../kit/rules/rules.ts';
import { openSheet } from '../../kit/sheet/sheet.ts';
import { zoneMark } from '../../runtime/formats/bankNow.ts';
import { writeDate } from '../../runtime/formats/dates.ts';
import { momentText, readDay } from '../../runtime/formats/days.ts';
import { guiutils } from '../../runtime/namespace.ts';
import { typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { reportStep, reportTap } from '../../shell/analytics.ts';
import { chosenRecord } from '../../shell/chosenRecord.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { tell } from '../../shell/question.ts';
import { callBooking, findCallTimes } from './shared/videoCall.ts';

type Language = VideoSlots['languageList'][number];

interface Call {
  day: string;
  time: string;
  language: Language;
}

/** The bank's latest slots. Somebody else may have booked one since. */
const offered = () => callBooking.given() ?? {};
/**
 * These values are fixed when the module is evaluated. The slots and blocked days are read through
 * `offered` at each use instead, so they follow a renewal.
 */
const { languageList = [], minDate, maxDate, kycCustomerType } = offered();

const needs: ElementId = 'Requirement_Modal_main_div';

/** The tapped time on the selected day. */
let time = '';

const inZone = (slot: string): string => `${slot}${zoneMark()}`;

export type ShownTime = ReturnType<typeof shownTime>;

/**
 * `Time` keeps the bank's own text for the request, and `shown` adds the time zone for the
 * customer.
 */
const shownTime = (Time: string) => ({ Time, shown: inZone(Time) });

/** The day as the bank writes it. */
const bankDay = (day: string) => writeDate(readDay(day)!, 'yyyy-MM-dd');

const flow = orderFlow<Call>({
  steps: [
    'form',
    readForm,
    'confirm',
    order(bookCall, {
      // The day is rewritten in the bank's format, while the time goes back without the zone mark
      // that the screen shows.
      request: ({ day, time: ScheduleTime, language }) => ({
        Request: {
          ScheduleDate: bankDay(day),
          ScheduleTime,
          KycCustomerType: kycCustomerType,
          Language: language.code,
        },
      }),
      titles: { success: 'Video call booked', failure: 'Video call not booked' },
      events: {
        submitted: ['vkyc_book_appointment_authentication', 'vkyc_book_appointment_authentication'],
        refused: ['vkyc_book_appointment_failure', 'vkyc_book_appointment_failure'],
      },
      // A refusal with a reason is worth a result view. Without one, the flow leaves.
      refused: ({ reason }) => (reason ? 'result' : 'leave'),
      kind: 'change',
      seenIn: ['V-KYC on your dashboard', 'LandingPage'],
    }),
    (_order, { verdict }) => {
      // Just a success is reported here, but the step lets every verdict through to the result
      // view.
      if (verdict === 'success') reportStep('vkyc_book_appointment_successful');
      return true;
    },
    'result',
  ],
  rows: ({ day, time, language }) => [
    ['Date', momentText(day)],
    ['Time', inZone(time)],
    ['Language', language.language],
    ['Type of KYC', kycCustomerType],
  ],
  // Returns false if no slots come back, and then the old ones stay. New slots must be kept before
  // the list is filled, since the list reads them through `offered`. Filling it also clears the
  // tapped time, so the customer has to tap one again.
  async renew() {
    const times = await findCallTimes();
    if (!times) return false;
    callBooking.keep(times);
    await checkAvailTimeSlots(typedIn('Appoint_Date'));
    return true;
  },
  exit: () => {
    globalThis.KYCPopShown = false;
    returnTo('LandingPage');
  },
});

export const { proceed, leave } = flow;

/** The sheet with the requirements opens first. Going back from it cancels the booking. */
export function backPressed(): void {
  // The sheet is open while its element has the `open` attribute. After that, going back follows
  // the flow as usual.
  if (document.querySelector(`#${needs}[open]`)) leave();
  else flow.backPressed();
}

export function load_VKYC_Booking(): void {
  // The calendar gets the function itself, so a day is judged by the slots held at that moment.
  guiutils.initCalendar('', 'Appoint_Date', { minDate, maxDate, isAllowed });
  showIf(false, 'bookCall');
}

function isAllowed(day: string): boolean {
  const { dateSlots = [], blockDates = [] } = offered();
  // A day needs an entry in the slots and must not be blocked; a blocked day is refused even if it
  // has slots.
  return dateSlots.some(({ date }) => date === day) && !blockDates.includes(day);
}

export function VKYC_Booking_Shown(): void {
  openSheet(needs);
}

/** Shows the times of the selected day. */
async function checkAvailTimeSlots(day: string): Promise<void> {
  // The old time is dropped and the button hidden first, so a time of the previous day can't be
  // booked for the new one.
  time = '';
  showIf(false, 'bookCall');
  // An empty day matches nothing and never reaches `bankDay`, which needs a day it can read.
  const times = offered().dateSlots?.find(({ date }) => day && date === bankDay(day))?.timeSlots ?? [];
  showIf(times.length > 0, 'time_slots_row_main_div');
  fillList('VKYC_Timeslots', times.map(shownTime));
  markSlot();
  // An emptied field ends quietly here. The message below is for a selected day that has no times.
  if (!day || times.length > 0) return;
  fillField('Appoint_Date');
  await tell('PLQ-ERROR', 'There is no Available Timeslots for the particular Date');
}

function markSlot(tapped?: Element): void {
  // Marks the tapped button and unmarks the others. Without an argument no button matches, so all
  // are unmarked.
  for (const slot of document.querySelectorAll('.time-slot')) {
    slot.setAttribute('aria-pressed', String(slot === tapped));
  }
}

function onClickofTimeSlot(slot: Element): void {
  // The time comes from the list's record, not from the button's text, which includes the zone
  // mark.
  time = recordOf<ShownTime>(slot).Time;
  markSlot(slot);
  showIf(true, 'bookCall');
}

async function langopenSearch(): Promise<void> {
  const show = ({ language: title }: Language) => ({ title });
  const chosen = await pick({
    title: 'Select language',
    from: languageList,
    show,
    search: 'Search languages',
  });
  // Closing the picker without a choice keeps the language selected before. The whole record is
  // stored with the text, because the request needs its code.
  if (chosen) fillChosen('Language_vkyc', chosen.language, chosen);
}

/**
 * The day is checked first, so a missing language is pointed out once there is a day. No check of
 * `time` is needed: the booking button appears after a time is tapped and hides when the day
 * changes.
 */
function readForm(): Call | undefined {
  reportTap('vkyc_book_appointment');
  const typed = readFields({ day: ['Appoint_Date', [Boolean, 'Please enter a valid Date.']] });
  if (!typed) return undefined;
  const language = chosenRecord<Language>('Language_vkyc');
  showFault('Language_vkyc', !language && 'Please Select a Language.');
  return language && { ...typed, time, language };
}

/**
 * The page hands over the input element, while the inner function takes the day as text, so that
 * `renew` can call it too.
 */
export const VKYC_Booking = {
  checkAvailTimeSlots: ({ value }: HTMLInputElement) => checkAvailTimeSlots(value),
  onClickofTimeSlot,
  langopenSearch,
};
