import { listDateKinds } from '../../bank/specialDates.ts';
import { icon } from '../../kit/sheet/newSheet.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { update } from '../../runtime/update.ts';
import { callBank } from '../../shell/requests/callBank.ts';
import type { IconName } from '../../theme/icons.ts';
import type { DateKind } from './shared/screens.ts';

/** How many kinds of dates a category shows. The bank may send more. If it sends fewer, the category isn't ready. */
const tileCounts: Record<string, number> = { Anniversary: 3, Birthday: 3, 'Due Date': 12, Payment: 10 };

const icons: Record<string, IconName> = {
  'Broadband /Postpaid/Landline': 'broadband',
  Child: 'child',
  'Credit card': 'card',
  'DTH /Cable TV': 'television',
  'NACH/ECS': 'mandate',
  Electricity: 'electricity',
  'Gas cylinder booking': 'cylinder',
  'Health Insurance': 'hospital',
  'Home Insurance': 'housing',
  Rent: 'rent',
  'Life Insurance': 'insurance',
  'Loan installment': 'loan',
  'Machinery Insurance': 'machinery',
  'Mobile subscriptions': 'device',
  'Municipal tax': 'municipal',
  Others: 'calendar',
  'Mobile Recharge': 'recharge',
  'Recurring Deposit(RD) Installments': 'recurringDeposit',
  SELF: 'customer',
  'Stocks Insurance': 'stocks',
  'Tax payment': 'tax',
  'Term Deposit Maturity Date': 'deposit',
  'Two wheeler Insurance': 'vehicle',
  'Water Bill': 'water',
  'Car Insurance': 'toll',
  Parents: 'customers',
};

/** The kind of dates that the page is about. */
const chosen: DateKind = { category: '', subcategory: '' };
export const category = (): string => chosen.category;
export const subcategory = (): string => chosen.subcategory;
export const chooseKind = (kind: Partial<DateKind>): DateKind => update(chosen, kind);

/** Dates of bills and payments can recur within the year, and may have an amount. */
export const isMoney = (name: string): boolean => name === 'Due Date' || name === 'Payment';

export const nameOn = (tile: Element): string => tile.textContent!.trim();

/** Fetches the kinds of dates of the selected category, and shows them. */
export async function FetchSubcategory(views: { show(view: 'subcategories'): void }): Promise<void> {
  const name = category();
  const SpecialDateReq = { Type: 'SUBCAT', CatName: name } as const;
  const reply = await callBank(listDateKinds, { SpecialDateReq }, { callId: name });
  if (!reply) return;
  const kinds = reply.SpecialDateRes.response?.data ?? [];
  const count = tileCounts[name] ?? Number.POSITIVE_INFINITY;
  const tiles =
    kinds.length < count ? [] : kinds.slice(0, count).map(({ SUB_CATEGORY }) => tileOf(SUB_CATEGORY));
  document.getElementById('subcategories')?.replaceChildren(...tiles);
  showIf(tiles.length === 0, 'noSubcategories');
  views.show('subcategories');
}

/** An unknown kind leaves its place empty. */
function tileOf(name: string): HTMLElement {
  if (!Object.hasOwn(icons, name)) return document.createElement('span');
  const tile = document.createElement('button');
  tile.type = 'button';
  tile.className = 'tile';
  tile.dataset.run = 'addinitClickEvent';
  tile.innerHTML = icon(icons[name]);
  const label = document.createElement('span');
  // A long name breaks after its slashes, not within a word.
  label.append(...name.split(/([^/]*\/)/).flatMap((part) => [part, document.createElement('wbr')]));
  tile.append(label);
  return tile;
}
