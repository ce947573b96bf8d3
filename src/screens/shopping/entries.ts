import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { isServiceOpen } from '../../shell/availability/switches.ts';
import { isIOS } from '../../shell/device/device.ts';
import { openShopping } from '../../shell/partners/shoppingModule.ts';

/** The categories that the shopping portal has on iOS. */
const iosCategories = [
  'ONDC Food',
  'ONDC Groceries',
  'ONDC Fashion',
  'Recharge',
  'Cabs',
  'Flights',
  'Hotels',
  'Bill Payment',
  'Bus',
];

/** Opens the shopping portal at the category of a dashboard label. */
function openNucleiCategory(label: string): void {
  const event = label === 'QZR Bazaro' ? 'qzr_bazaro' : `bazaro_${label}`;
  reportTap(event);
  if (!isServiceOpen('BAZARO')) return;
  if (!isIOS()) openShopping(label.toUpperCase());
  else if (label === 'QZR Bazaro') openShopping();
  else if (iosCategories.includes(label)) openShopping(label);
}

publish(fernlight.app, { openNucleiCategory });
