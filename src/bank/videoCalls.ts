import { type Answer, codes, meant, reasonOf, technical, verdictOf } from './answers.ts';
import type { OrderService, Service } from './service.ts';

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
export const fetchSlots: Service<
  { VkycGetTimeSlotReq: { Type: 'INIT'; BookingType: ''; scheduleTime: '' } },
  {
    VkycGetTimeSlotRes: Answer & {
      /** "1": there is only something to say; "2": the customer is asked first. */
      response: Partial<VideoSlots> & { messageCode?: string; message?: string };
    };
  }
> = {
  name: 'VKYCGetTimeSlotService',
  callId: '',
  says({ VkycGetTimeSlotRes: { statusCode, response, ...answer } }) {
    const { reason, errorCode } = reasonOf(answer);
    const isRemark = errorCode === 'VYL-VKYC-ACTIONS-INFO';
    return {
      verdict: response && meant(statusCode, codes, 'failure'),
      reason,
      notice: reason ? [isRemark ? 'PLQ-INFO-001' : 'PLQ-ERROR', reason] : technical,
    };
  },
};

export const bookCall: OrderService<
  {
    Request: {
      ScheduleDate: string;
      ScheduleTime: string;
      KycCustomerType: string | undefined;
      Language?: string;
    };
  },
  { applnResponse: Answer & { status: string; response?: object } }
> = {
  name: 'VkycCustomerInterestThreefactorAuth',
  changes: [],
  alias: 'VKYC_BOOKING',
  names: ['VKYC_Booking.launchVKYCAuthDiv', 'VKYC_Booking.validateVKYCAuthCB'],
  says: ({ applnResponse: answer }) => ({
    verdict: verdictOf(answer),
    ...reasonOf(answer),
  }),
};
