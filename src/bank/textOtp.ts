import type { Service } from './service.ts';

/** OTPs of the text service, which reads requests as if they were SMS, and answers with one word. */
export type TextOtpService = Service<{ data: string }, { response?: string }>;

export const askTextService: TextOtpService = { name: 'SendOTP_Req', callId: 'SendOTP' };

export const askTextServiceBeforeLogin: TextOtpService = { name: 'PLSendOTP_Req', callId: 'PLSendOTP' };
