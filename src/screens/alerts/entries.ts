import { offerActions } from '../../shell/navigation.ts';
import { openScreen } from '../../shell/screens.ts';

offerActions({ AlertDeRegistration: () => openScreen('AlertDeRegistration') });
