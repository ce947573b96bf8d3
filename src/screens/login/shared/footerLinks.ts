import { fernlight, publish } from '../../../runtime/namespace.ts';
import { reportStep } from '../../../shell/analytics.ts';
import { openScreen } from '../../../shell/navigation/screens.ts';
import { openWebAddress } from '../../../shell/partners/webPages.ts';
import { startAccountOpening } from '../../onboarding/shared/accountOpening.ts';
import { checkPhone, throughGate } from './gate.ts';

/** Follows a link of the login screen's footer. Other screens with the same links have no gate. */
function follow(event: string, action: () => void): void {
  reportStep(event);
  if (fernlight.data.scrid === 'Login') void throughGate(action);
  else action();
}

export function openAccount(): void {
  follow('pre_login_footer_aos_click', () => void startAccountOpening());
}

export function openPrivacyPolicy(): void {
  follow('pre_login_footer_privacypolicy_click', () => {
    const address = Qzr.deRegCheckforLoginpin?.PrivacyPolicy_URL;
    if (address) openWebAddress(address);
    // The address comes with the bank's check of the phone.
    else void checkPhone('swiper');
  });
}

export function openContacts(): void {
  follow('pre_login_footer_reachus_click', () => openScreen('ContactUs'));
}

publish(fernlight.app, {
  Login: { clickofGetAOSTokenconfirmation: openAccount },
  privacypolicy_click: openPrivacyPolicy,
  Contactus_click: openContacts,
});
