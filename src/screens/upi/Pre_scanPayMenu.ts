import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { announceMenu } from '../../shell/way.ts';

const { app, util } = fernlight;

announceMenu();

export const preScanAndPay = {
  preScanPayUPI: () => app.common.ScanPayUPI(),
  preScanPayBQR: () => util.launchScreen('BQR_Scanner', 9),
};

export const backPressed = wayBack({ screen: 'ContactUs_New' });
