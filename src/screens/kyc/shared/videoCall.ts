import { fernlight } from '../../../runtime/namespace.ts';
import { reportStep, reportTap } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/callBank.ts';
import { ask, tell } from '../../../shell/question.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

/** When the bank can call the customer, and in which languages. */
export interface VideoSlots {
  kycCustomerType: string;
  languageList: { language: string; code: string }[];
  /** Days such as "2026-03-05", with their times as the customer reads them. */
  dateSlots: { date: string; timeSlots: string[] }[];
  blockDates: string[];
  minDate: string;
  maxDate: string;
}

/** Whether a video call can be booked now. */
export interface SlotReply {
  VkycGetTimeSlotRes: {
    statusCode: string;
    errorCode?: string;
    errorMessage?: string;
    /** "1": there is only something to say; "2": the customer is asked first. */
    response?: Partial<VideoSlots> & { messageCode?: string; message?: string };
  };
}

belongsTo('customer', { members: () => ({ vkycBooking: {} }) });

/** Leads to the booking of a video call. Answers "next" when there is nothing to book, or the customer won't. */
export async function bookVideoCall(): Promise<'next' | undefined> {
  reportTap('vkyc');
  const answer = await fetchSlots();
  if (answer !== 'free') return answer;
  fernlight.util.launchScreen('VKYC_Booking', 9);
  return undefined;
}

/** Asks the bank when it can call. Answers nothing, or "next", once the customer knows why there is no time to choose. */
export async function fetchSlots(): Promise<'free' | 'next' | undefined> {
  const VkycGetTimeSlotReq = { Type: 'INIT', BookingType: '', scheduleTime: '' };
  const reply = await callBank<SlotReply>('VKYCGetTimeSlotService', { VkycGetTimeSlotReq }, { callId: '' });
  if (!reply) return undefined;
  const { statusCode, errorCode, errorMessage, response } = reply.VkycGetTimeSlotRes ?? {};
  if (statusCode !== '0' || !response) {
    await tell(errorCode === 'VYL-VKYC-ACTIONS-INFO' ? 'PLQ-INFO-001' : 'PLQ-ERROR', errorMessage);
    return 'next';
  }
  const { messageCode, message = '' } = response;
  if (messageCode === '1') {
    await tell('PLQ-INFO-001', message);
    return 'next';
  }
  if (messageCode === '2') {
    const agrees = await ask(message, { yes: 'Proceed', no: 'Cancel' });
    reportStep(`vkyc_alert_box_${agrees ? 'proceed' : 'cancel'}_click`);
    if (!agrees) return 'next';
  }
  Qzr.vkycBooking = response;
  return 'free';
}
