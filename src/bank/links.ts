import type { Service } from './service.ts';

/** The customer has read a notification. */
export const reportRead: Service<{ pnStatusUpdate: { status: string; pushId: string } }> = {
  name: 'PushNotificationStatusChangeImpl',
  callId: '',
};
