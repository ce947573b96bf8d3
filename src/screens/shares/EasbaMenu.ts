/*
 * Builds the menu's handlers with one function, `opening`, which takes an event and a screen and
 * returns the handler.
 */
import { reportStep } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';

/**
 * Nothing is reported or opened until the returned function runs.
 */
const opening = (event: string, screen: ScreenId) => () => {
  reportStep(event);
  openScreen(screen);
};

export const EasbaMenuOne = opening('e_asba_registration_click', 'ASBARegistrationPage');
export const EasbaMenuTwo = opening('e_asba_manage_asba_click', 'ViewASBARegistration');
export const EasbaMenuThree = opening('e_asba_bid_online_click', 'EASBAIpoList');
export const EasbaMenuFour = opening('e_asba_application_status_click', 'ASBAPaymentStatus');
