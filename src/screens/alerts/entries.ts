/*
 * Offers an action that opens the alerts form without an account, so customers choose one there.
 */
import { offerActions } from '../../shell/links/actions.ts';
import { openScreen } from '../../shell/navigation/screens.ts';

offerActions({ AlertDeRegistration: () => openScreen('AlertDeRegistration') });
