/*
 * Opens the screens of the autopay menu, but only once the data they depend on is there. Adding
 * needs the list of billers, the other tasks need a registered biller on autopay.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { loadBillers } from '../../shell/billers/master.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { announceMenu } from '../../shell/navigation/way.ts';
import { tell } from '../../shell/question.ts';
import { isAutomatic, registrations } from './shared/registrations.ts';

announceMenu();

export async function listClick_AutoBillPay(screen: ScreenId): Promise<void> {
  const isReady = screen === 'AutoPayment_Add' ? await loadBillers() : await hasAutopay();
  if (isReady) openScreen(screen);
}

/** Fetches the billers on autopay. Returns false after telling the customer that there are none. */
async function hasAutopay(): Promise<boolean> {
  // Without an answer this stops quietly. Otherwise the text tells billers without autopay ('No
  // Data Found') from no billers ('No Bills Found').
  const found = await registrations.renew();
  if (!found) return false;
  const isAny = found.some(isAutomatic);
  const text = found.length > 0 ? 'No Data Found' : 'No Bills Found';
  if (!isAny) await tell('PLQ-INFORMATION', text, { title: 'No biller is on auto pay' });
  return isAny;
}

export const backPressed = wayBack({}, { always: true });
