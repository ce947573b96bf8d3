import * as bank from '../../../bank/videoCalls.ts';
import { reportStep, reportTap } from '../../../shell/analytics.ts';
import { callBank } from '../../../shell/callBank.ts';
import { ask, tell } from '../../../shell/question.ts';
import { openScreen } from '../../../shell/screens.ts';
import { belongsTo } from '../../../shell/session/owners.ts';

belongsTo('customer', { members: () => ({ vkycBooking: {} }) });

/** Opens the booking of a video call. Returns "next" if there is nothing to book, or the customer declines. */
export async function bookVideoCall(): Promise<'next' | undefined> {
  reportTap('vkyc');
  if (!(await findCallTimes())) return 'next';
  openScreen('VKYC_Booking');
  return undefined;
}

/** Asks the bank when it can call. Returns false after telling the customer why there is no time to select. */
export async function findCallTimes(): Promise<boolean> {
  const VkycGetTimeSlotReq = { Type: 'INIT', BookingType: '', scheduleTime: '' } as const;
  const reply = await callBank(bank.fetchSlots, { VkycGetTimeSlotReq });
  if (!reply) return false;
  const { response } = reply.VkycGetTimeSlotRes;
  const { messageCode, message = '' } = response;
  if (messageCode === '1') {
    await tell('PLQ-INFO-001', message);
    return false;
  }
  if (messageCode === '2') {
    const agrees = await ask(message, { yes: 'Proceed', no: 'Cancel' });
    reportStep(`vkyc_alert_box_${agrees ? 'proceed' : 'cancel'}_click`);
    if (!agrees) return false;
  }
  Qzr.vkycBooking = response;
  return true;
}
