/*
 * Shows the saved favourites and starts, details or removes one of them. Saved records are
 * extended with texts for display, and these extended records come back from the tapped row. What
 * a favourite shows and how it is paid is looked up by its moduletype in favouriteKinds, so a new
 * kind is added there.
 */
import type { Favourite } from '../../bank/favourites.ts';
import { keptValue } from '../../kit/billers/parameters.ts';
import {
  askToRemove,
  dropFavourite,
  favourites,
  operatorOf,
  payeeOf,
  savedFavourites,
} from '../../kit/favourites/favourites.ts';
import { fillList, recordOf, renewLists } from '../../kit/list/list.ts';
import { paintRows, type Row } from '../../kit/rows/rows.ts';
import { closeSheet, openSheet } from '../../kit/sheet/sheet.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees } from '../../shell/amounts/amountTexts.ts';
import { areBanksKnown, bankOf, loadImpsBanks } from '../../shell/payments/impsBanks.ts';
import { tell } from '../../shell/question.ts';
import type { CallOptions } from '../../shell/requests/callBank.ts';
import { showAgain } from '../../shell/requests/records.ts';
import { favouriteKinds } from './favouriteKinds.ts';

const sheet: ElementId = 'nickname_info_row_main_div';
/**
 * Set when the details open and read by the sheet's Pay and Remove. It isn't cleared on closing,
 * so it holds the favourite opened last.
 */
let inSheet: ShownFavourite | undefined;

export async function load_Favourites(): Promise<void> {
  // Payments to a bank also show its name, but the list doesn't wait for it.
  const banks = loadImpsBanks();
  showAgain('favourites', () => getFavorites({ background: true }));
  await getFavorites();
  // The second painting adds the bank names to the records. With no favourites there is nothing to
  // add them to.
  if (savedFavourites().length > 0) void banks.then(paintFavourites);
}

/** Fetches and shows what the customer has saved. */
export async function getFavorites(options?: CallOptions): Promise<void> {
  await renewLists(['fav_list'], favourites, paintFavourites, options);
}

function paintFavourites(): void {
  fillList('fav_list', savedFavourites().map(shownFavourite));
}

/** Instead of the payee's MMID, a favourite may have the number of their bank. */
const isByBank = ({ moduletype, toaccount }: Favourite) => moduletype === 'MMID' && toaccount.endsWith('000');

export type ShownFavourite = ReturnType<typeof shownFavourite>;

function shownFavourite(favourite: Favourite) {
  // An MMID can end like the number of a bank.
  const bankname = isByBank(favourite) ? bankOf(favourite.toaccount) : undefined;
  // The saved members are all kept beside the added ones, because the same record later goes to
  // the payment screen or to the removal.
  return { ...favourite, whom: payeeOf(favourite), operator: operatorOf(favourite), bankname };
}

export function ViewFavourite(control: Element): void {
  inSheet = recordOf<ShownFavourite>(control);
  const { nickname = '', amount, moduletype } = inSheet;
  // An unknown moduletype gives an empty object, so pay is undefined and the Pay button is hidden
  // instead of the lookup failing.
  const { pay } = favouriteKinds[moduletype] ?? {};
  setText('favouriteName', nickname);
  paintRows('favouriteRows', [['Amount', rupees(amount)], ...linesOf(inSheet)]);
  showIf(!!pay, 'payFavourite');
  openSheet(sheet);
}

/**
 * For an unknown kind there are no lines, and the sheet shows just the amount.
 */
function linesOf(favourite: ShownFavourite): Row[] {
  const kind = favouriteKinds[favourite.moduletype];
  if (!kind) return [];
  const { name, lines, ownLine } = kind;
  const { bankname } = favourite;
  // Here the label is itself saved data. For IBP, field3 holds the label and field4 the value:
  // with 'Consumer No' and '123', the row is labelled Consumer No and keptValue makes its text
  // from 123. The biller is undefined if none has the favourite's toaccount as its id.
  const ownRow = ([label, member]: [keyof Favourite, keyof Favourite]): Row => {
    const parameter_name = String(favourite[label]);
    const biller = gBillerList.find(({ billerid }) => billerid === favourite.toaccount);
    return [parameter_name, keptValue({ parameter_name, value: String(favourite[member] ?? '') }, biller)];
  };
  // The last two entries are false where they don't apply, so RCHGDTH, which has no ownLine, gets
  // no row of that sort.
  return [
    ['Payment', name],
    ...lines.map(([label, member]): Row => [label, favourite[member]]),
    bankname !== undefined && ['Bank', bankname],
    ownLine !== undefined && ownRow(ownLine),
  ];
}

export function NavigateToFavType(control: Element): void {
  void start(recordOf<ShownFavourite>(control));
}

export function payFavourite(): void {
  closeSheet(sheet);
  if (inSheet) void start(inSheet);
}

/**
 * Both the row and the sheet come through here. Kinds without pay, such as IMPS_MMID, end
 * silently.
 */
async function start(favourite: ShownFavourite): Promise<void> {
  const { pay } = favouriteKinds[favourite.moduletype] ?? {};
  if (!pay) return;
  // An MMID favourite whose toaccount is, say, 9001000 counts as saved by bank and needs the list
  // of banks, which may still be loading. If the banks can't be had, the customer is told and no
  // payment screen opens.
  if (isByBank(favourite) && !(await areBanksKnown())) {
    await tell('PLQ-ERROR-001', 'Service not available.');
    return;
  }
  pay(favourite);
}

export async function deleteFavourite(): Promise<void> {
  // Held in a constant, so the favourite asked about is also the one removed, even if inSheet
  // changes while the question is open.
  const favourite = inSheet;
  // Asked before the sheet closes, so a customer who declines is still looking at the details.
  if (!favourite || !(await askToRemove(favourite))) return;
  closeSheet(sheet);
  const own = { ...favourite, custid: Qzr.custDetails.custId };
  await dropFavourite(own, 'Selected Favourite removed successfully');
}
