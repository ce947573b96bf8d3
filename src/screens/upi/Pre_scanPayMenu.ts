import { wayBack } from '../../kit/views/wayBack.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { hide } from '../../runtime/page/visibility.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { isBlocked } from '../../shell/blockList.ts';
import { endBusy } from '../../shell/busy.ts';

const { app, util } = fernlight;

/** Before the login there is another screen's name, or none. */
const isLoggedIn = () => retrieve('Scanback') === 'LandingPage';

export function Pre_scanPayMenu_Shown(): void {
  if (!isLoggedIn()) hide('HomeButton');
}

function preScanPayBQR(): void {
  if (isBlocked('BQR_Scanner')) {
    endBusy();
    app.common.displayblockmsg('BQR_Scanner');
    return;
  }
  if (isLoggedIn()) store('backscr', 'post');
  else Qzr.prelogin.ispreLoginPay = true;
  util.launchScreen('BQR_Scanner', 9);
}

export const preScanAndPay = { preScanPayUPI: () => app.common.ScanPayUPI(), preScanPayBQR };

export const backPressed = wayBack(() => {
  const opener = retrieve('Scanback');
  for (const key of ['backscr', 'FROMSCANPAYMENU']) store(key, '');
  if (isLoggedIn()) store('Scanback', '');
  leaveTo({ screen: opener || 'Login' });
});
