import { placesInMenus } from '../../../kit/menu/menu.ts';
import type { IconName } from '../../../theme/icons.ts';
import { menu } from './menu.ts';

/** Labels whose tiles show another text. */
const texts: Record<string, string> = { DIGITAL_REKYC: 'Digital Re-KYC' };

/** Pictures whose names the bank's arrangements and other screens use. The others are named after their icon. */
const pictures: Record<string, string> = {
  Accounts: 'new-nd-account-wallet',
  Deposits: 'deposit-new',
  Cards: 'new-nd-creditcard-green',
  'Debit Card': 'new-nd-creditcard-green',
  'Digital Re-KYC': 'RE_KYC',
  'Reset Menu': 'Reset_Menu',
  more: 'newlogin-more',
};

/** Returns the picture file of a label under a header, "~" and text, or an empty text if the app doesn't know the label. */
export function tilePicture(label: string, header?: string): string {
  const text = texts[label] ?? label;
  const icon = iconOf(text);
  if (!icon) return '';
  const isInFooter = label === 'Deposits' && header === 'userPerferenceBottomDeck';
  const picture = isInFooter ? 'deposit-new-footer' : (pictures[text] ?? icon);
  return `${picture}.svg~${text}`;
}

const iconOf = (text: string) => (Object.hasOwn(menu, text) ? menu[text].icon : undefined);

/** Search results that no menu shows. */
const searched: Record<string, IconName> = { FavoriteRecharges: 'recharge', latestQrPayment: 'qr' };

/** Draws the icon of a service, by the text of its tile or its name in a menu. */
export function drawIcon(around: Element, text: string): void {
  const icon = iconOf(text) ?? placesInMenus(text).at(-1)?.icon ?? searched[text] ?? 'allServices';
  around.querySelector('.icon > use')?.setAttribute('href', `#icon-${icon}`);
}
