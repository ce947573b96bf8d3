import { fetchFavourites, savedFavourites } from '../../kit/favourites/favourites.ts';
import { fillList, listFailed, recordOf } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { store } from '../../runtime/store.ts';
import { reportTap } from '../../shell/analytics.ts';
import { openScreen } from '../../shell/screens.ts';

export function load_FavoriteRecharges(): void {
  void getFavorites();
}

export async function getFavorites(): Promise<void> {
  const isFetched = await fetchFavourites();
  if (!isFetched) {
    listFailed('favouriteRecharges');
    return;
  }
  fillList(
    'favouriteRecharges',
    savedFavourites().filter(({ moduletype, field2 }) => moduletype === 'RCHGMOBILE' && field2),
  );
}

/** Recharges a saved number again. */
export function getRechargeDetails(control: Element): void {
  store('SELECTED_RECHARGE', recordOf(control));
  openScreen('MobileRecharge');
}

export function launchMobileRecharge(): void {
  report('recharge');
  store('PRELOGINBILLER', 'MobileRecharge');
  openScreen('MobileRecharge');
}

export function launchRechargeTransactions(): void {
  report('transacts');
  openScreen('RechargeTransactions');
}

function report(item: string): void {
  reportTap(`bbps_recharge_${item}`);
}

export const backPressed = wayBack({}, { always: true });
