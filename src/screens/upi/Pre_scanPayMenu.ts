/*
 * Announces the menu as soon as the module loads, opens the chosen scanner, and leads back to
 * `ContactUs_New`.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { announceMenu } from '../../shell/navigation/way.ts';
import { ScanPayUPI } from './entries.ts';

announceMenu();

export const preScanAndPay = {
  // The arrow drops whatever the tapped row passes, so `ScanPayUPI` runs without arguments.
  preScanPayUPI: () => ScanPayUPI(),
  preScanPayBQR: () => openScreen('BQR_Scanner'),
};

export const backPressed = wayBack({ screen: 'ContactUs_New' });
