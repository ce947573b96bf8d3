import { favourites } from '../../kit/favourites/favourites.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { newRecharge } from './shared/screens.ts';

export async function getFavorites(): Promise<void> {
  const saved = await favourites.renew();
  fillList(
    'favouriteRecharges',
    saved?.filter(({ moduletype, field2 }) => moduletype === 'RCHGMOBILE' && field2),
  );
}

export { getFavorites as load_FavoriteRecharges };

/** Recharges a saved number again. */
export function getRechargeDetails(control: Element): void {
  newRecharge.open(recordOf(control));
}

export function launchMobileRecharge(): void {
  reportTap('bbps_recharge_recharge');
  openScreen('MobileRecharge');
}

export function launchRechargeTransactions(): void {
  reportTap('bbps_recharge_transacts');
  openScreen('RechargeTransactions');
}

export const backPressed = wayBack({}, { always: true });
