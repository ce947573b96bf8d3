import { fetchSlots, type VideoSlots } from '../../../bank/videoCalls.ts';
import { reportStep, reportTap } from '../../../shell/analytics.ts';
import { screenWith } from '../../../shell/navigation/given.ts';
import { ask, tell } from '../../../shell/question.ts';
import { type Cause, callBank } from '../../../shell/requests/callBank.ts';

/** Opened with the times that the bank offers. */
export const callBooking = screenWith<Partial<VideoSlots>>('VKYC_Booking');

/**
 * Opens the booking of a video call. Returns "next" if there is nothing to book, or the customer declines. If the
 * request itself fails, no other reminder follows.
 */
export async function bookVideoCall(): Promise<'next' | undefined> {
  reportTap('vkyc');
  let isAnswered = true;
  const times = await findCallTimes((cause) => {
    isAnswered = cause === 'refused';
  });
  if (!times) return isAnswered ? 'next' : undefined;
  callBooking.open(times);
  return undefined;
}

/** Asks the bank when it can call. Returns undefined after telling the customer why there is no time to select. */
export async function findCallTimes(
  afterFailure?: (cause: Cause) => void,
): Promise<Partial<VideoSlots> | undefined> {
  const VkycGetTimeSlotReq = { Type: 'INIT', BookingType: '', scheduleTime: '' } as const;
  const reply = await callBank(fetchSlots, { VkycGetTimeSlotReq }, { afterFailure });
  if (!reply) return undefined;
  const { response } = reply.VkycGetTimeSlotRes;
  const { messageCode, message = '' } = response;
  if (messageCode === '1') {
    await tell('PLQ-INFO-001', message);
    return undefined;
  }
  if (messageCode === '2') {
    const agrees = await ask(message, { yes: 'Proceed', no: 'Cancel' });
    reportStep(`vkyc_alert_box_${agrees ? 'proceed' : 'cancel'}_click`);
    if (!agrees) return undefined;
  }
  return response;
}
