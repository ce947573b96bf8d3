import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';

const { app, util } = fernlight;

export const preScanAndPay = {
  preScanPayUPI: () => app.common.ScanPayUPI(),
  preScanPayBQR: () => util.launchScreen('BQR_Scanner', 9),
};

export const backPressed = wayBack({ screen: 'Login' });
