/*
 * Starts a registration with the railway and lets the status in the reply decide where it
 * continues: on the partner's own page, or on the app's screen for new railway users.
 */
import * as bank from '../../bank/railwayUsers.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openPartnerPage } from '../../shell/partners/openPage.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import { newRailwayUser } from './shared/screens.ts';
import { thisApp } from './shared/thisApp.ts';

export async function startRegistration(): Promise<void> {
  reportTap('irctc_user_registration');
  const reply = await callBank(bank.startRegistration, { type: 'INIT', ...thisApp() });
  if (!reply) return;
  // Any other status counts as a registration within the app, and the whole reply is handed to
  // that screen.
  if (reply.statusCode === bank.onOwnPage) {
    await openPartnerPage({
      address: reply.IRCTC_USERREGURL ?? '',
      title: 'IRCTC account',
      question: reply.IRCTC_USERREGURL_CONTENT,
      reports: 'fernlight.app.fnSuccess',
    });
    return;
  }
  newRailwayUser.open(reply);
}
