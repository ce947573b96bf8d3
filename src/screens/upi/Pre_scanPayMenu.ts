import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { openScreen } from '../../shell/screens.ts';
import { announceMenu } from '../../shell/way.ts';

const { app } = fernlight;

announceMenu();

export const preScanAndPay = {
  preScanPayUPI: () => app.common.ScanPayUPI(),
  preScanPayBQR: () => openScreen('BQR_Scanner'),
};

export const backPressed = wayBack({ screen: 'ContactUs_New' });
