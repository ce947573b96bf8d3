import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { reportStep } from '../../shell/analytics.ts';

/** Back to the menu of investments for whoever came from there. */
export const backPressed = wayBack(() =>
  leaveTo(Qzr.investMenu ? { screen: 'InvestMenu', animation: 9 } : {}),
);

const opening = (event: string, screen: string) => () => {
  reportStep(event);
  fernlight.util.launchScreen(screen, 9);
};

export const EasbaMenuOne = opening('e_asba_registration_click', 'ASBARegistrationPage');
export const EasbaMenuTwo = opening('e_asba_manage_asba_click', 'ViewASBARegistration');
export const EasbaMenuThree = opening('e_asba_bid_online_click', 'EASBAIpoList');
export const EasbaMenuFour = opening('e_asba_application_status_click', 'ASBAPaymentStatus');
