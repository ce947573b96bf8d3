/*
 * Offers times for a video call with the bank and books one of them. The app fetches the slots
 * first and then sends a date and time from them, which are checked against a freshly built offer.
 * Once a call is booked, asking for slots gives the booking instead.
 */
import { bookCall, fetchSlots } from '../../../src/bank/videoCalls.ts';
import { authorised } from '../authorised.ts';
import { daysFromNow, inDays } from '../days.ts';
import { type Phone, perPhone } from '../phone.ts';
import { answers, type Searchable, type Services } from '../service.ts';

/** The call that the customer has booked. */
const booked = perPhone(() => ({ time: '' }));

/** Times that other customers have booked, as "2027-01-31, 14:00 - 14:30". */
export const takenCalls = perPhone(() => new Set<string>());

/**
 * Counts from today, so 1 is tomorrow. Offers, blocked dates and taken calls must share this
 * format, because they are compared as text.
 */
const bankDay = (days: number) => inDays(days, 'yyyy-MM-dd');

/** Officers could call on every day of the next two weeks, but the bank is closed on Sundays. */
function offerSlots(phone: Phone) {
  // Builds the same "date, time" text as the entries of takenCalls; a difference in spacing would
  // make a taken time look free.
  const isFree = (day: number) => (time: string) => !takenCalls(phone).has(`${bankDay(day)}, ${time}`);
  // The days 1 to 14, so today is never offered.
  const days = Array.from({ length: 14 }, (_, index) => index + 1);
  const isSunday = (days: number) => daysFromNow(days).getDay() === 0;
  // The first slot starts between 8 and 12 o'clock: day 5 begins at 8:00, day 7 at 10:00, since 7
  // % 5 is 2. Sundays keep their entry in dateSlots and are named in blockDates besides.
  return {
    messageCode: '0',
    kycCustomerType: 'Full KYC',
    languageList: [
      { language: 'English', code: 'EN' },
      { language: 'Hindi', code: 'HI' },
      { language: 'Kannada', code: 'KN' },
      { language: 'Tamil', code: 'TA' },
    ],
    dateSlots: days.map((day) => ({
      date: bankDay(day),
      // Each day begins at another time, so that services notice which one they get.
      timeSlots: [`${8 + (day % 5)}:00 - ${8 + (day % 5)}:30`, '11:30 - 12:00', '14:00 - 14:30'].filter(
        isFree(day),
      ),
    })),
    blockDates: days.filter(isSunday).map(bankDay),
    minDate: bankDay(1),
    maxDate: bankDay(14),
  };
}

export const searchable: Searchable[] = [
  { name: 'KYC by video call', action: 'V-KYC', words: 'vkyc, video kyc' },
];

export const services: Services = {
  VKYCGetTimeSlotService: answers(fetchSlots, (_request, phone) => {
    // An empty time means that nothing is booked yet.
    const { time } = booked(phone);
    const response = time
      ? { messageCode: '1', message: `Your video call is booked for ${time}.` }
      : offerSlots(phone);
    return { VkycGetTimeSlotRes: { statusCode: '0', response } };
  }),
  VkycCustomerInterestThreefactorAuth: authorised(bookCall, ({ Request }, phone) => {
    const time = `${Request.ScheduleDate}, ${Request.ScheduleTime}`;
    // Has to come before the look at the offer: a taken time is missing there, so it would throw
    // instead of giving the customer an answer.
    if (takenCalls(phone).has(time)) {
      return {
        applnResponse: { status: 'failure', statusCode: '1', errorMessage: 'Somebody else has this time.' },
      };
    }
    const day = offerSlots(phone).dateSlots.find(({ date }) => date === Request.ScheduleDate);
    // Also throws for a date outside the two weeks, where day is undefined.
    if (!day?.timeSlots.includes(Request.ScheduleTime)) throw new Error(`No call was offered on ${time}`);
    // Replaces an earlier booking. The reminder goes only now, so a failed attempt leaves it in
    // place.
    booked(phone).time = time;
    phone.reminders.delete('videoKyc');
    return { applnResponse: { status: 'success', statusCode: '0', response: {} } };
  }),
};
