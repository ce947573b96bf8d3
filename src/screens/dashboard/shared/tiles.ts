import { iconInMenus } from '../../../kit/menu/menu.ts';
import type { IconName } from '../../../theme/icons.ts';
import { entryOf } from './menu.ts';

/** Search results that no menu shows. */
const searched: Record<string, IconName> = { FavoriteRecharges: 'recharge', latestQrPayment: 'qr' };

/** Draws the icon of a service, by the label of its tile or its name in a menu. */
export function drawIcon(around: Element, name: string): void {
  const icon = entryOf(name)?.icon ?? iconInMenus(name) ?? searched[name] ?? 'allServices';
  around.querySelector('.icon > use')?.setAttribute('href', `#icon-${icon}`);
}
