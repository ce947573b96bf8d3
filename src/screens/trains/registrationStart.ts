import { fernlight } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openPartnerPage } from '../../shell/partners/openPage.ts';
import { askRailway, thisApp } from './shared/service.ts';
import { type RegistrationChoices, railway } from './shared/state.ts';

/** The railway registers a customer here, or on a page of its own. */
type StartReply = RegistrationChoices & {
  statusCode: string;
  IRCTC_USERREGURL?: string;
  IRCTC_USERREGURL_CONTENT?: string;
};

const ownPage = '2';

export async function startRegistration(): Promise<void> {
  const event = 'irctc_user_registration';
  reportTap(event);
  const reply = await askRailway<StartReply>(
    'IrctcUserRegistration',
    { type: 'INIT', ...thisApp() },
    { also: [ownPage], otherCode: ['QZR-LOGIN-TECH'] },
  );
  if (!reply) return;
  if (reply.statusCode === ownPage) {
    await openPartnerPage({
      address: reply.IRCTC_USERREGURL ?? '',
      title: 'Railway account',
      question: reply.IRCTC_USERREGURL_CONTENT,
      reports: 'fernlight.app.fnSuccess',
    });
    return;
  }
  railway().NewRegn = reply;
  fernlight.util.launchScreen('IRCTC_NewRegistration', 9);
}
