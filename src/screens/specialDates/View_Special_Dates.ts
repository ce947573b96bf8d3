/*
 * Shows the saved dates of one kind, and lets the customer change or delete them. The dates come
 * from `savedDates`, while the chosen category and kind live in `dateKinds.ts`, where the titles,
 * the filter and the form read them. Choosing a category fetches its kinds, and choosing a kind
 * fills the list. The buttons of a row then start the flow or delete the date, and both end at the
 * menu, from which the dates are fetched anew.
 */
import type { SavedDate } from '../../bank/specialDates.ts';
import { fillList, recordOf } from '../../kit/list/list.ts';
import { orderFlow } from '../../kit/order/order.ts';
import { defineViews } from '../../kit/views/views.ts';
import { leaveTo, type WayOut } from '../../kit/views/wayOut.ts';
import { writtenDay } from '../../runtime/formats/days.ts';
import { literal } from '../../runtime/messages.ts';
import { reportTap } from '../../shell/analytics.ts';
import { ask } from '../../shell/question.ts';
import { dateRows, fillDate, readDate, type SpecialDate, saveDate } from './dateForm.ts';
import { category, chooseKind, FetchSubcategory, nameOn, subcategory } from './dateKinds.ts';
import { openSpecialDates } from './entries.ts';
import { changeDates } from './shared/dates.ts';
import { savedDates } from './shared/screens.ts';

export { DisplayNameUpper } from './dateForm.ts';

/**
 * A function rather than a text, since the kind is chosen long after the module has loaded.
 */
const editTitle = () => (subcategory() === 'Others' ? `Edit ${category()} Date` : `Edit ${subcategory()}`);
const menu: WayOut = { screen: 'SpecialDates' };

const views = defineViews({
  categories: { back: menu },
  subcategories: {
    title: category,
    back: 'categories',
  },
  list: {
    title: subcategory,
    // `FetchSubcategory` shows the view itself once the kinds are there. Without a reply the list
    // stays on screen.
    back: () => void FetchSubcategory(views),
  },
  form: {
    title: editTitle,
    back: 'list',
  },
  confirm: {
    title: editTitle,
    back: 'form',
  },
});

/**
 * Returns true so that it can stand as a step of the flow and let it go on.
 */
const report = (step: string) => {
  reportTap(`remind_me_edit_${step}`);
  return true;
};

/**
 * Works on the page's own views, because the form is reached from the list here. `begin` enters
 * the flow once `Editdata` has filled the form.
 */
const { begin, proceed } = orderFlow<SpecialDate>({
  shared: views,
  steps: [
    'form',
    readDate,
    () => report('next'),
    'confirm',
    () => report('confirm'),
    saveDate('Edit_Special_Date', 'Special Dates Updated Successfully'),
    () => 'leave',
  ],
  rows: dateRows,
  exit: menu,
});

export { proceed };
export const backPressed = views.back;

export async function addinitClickEventCat(tile: Element): Promise<void> {
  chooseKind({ category: nameOn(tile) });
  await FetchSubcategory(views);
}

export type ShownDate = ReturnType<typeof shownDate>;

/**
 * Adds the two texts for the row and keeps the bank's members, which `fillDate` and `Deletedata`
 * read from the same record.
 */
const shownDate = (date: SavedDate) => ({
  ...date,
  ViewDisplayName: date.SubCatDispname,
  ViewDate: writtenDay(date.SpecialDate),
});

/**
 * Compares the category as well, since a kind such as "Others" doesn't tell by itself which
 * category it belongs to.
 */
const datesOfKind = (): SavedDate[] =>
  (savedDates.given() ?? []).filter(
    (date) => date.SubCategory === subcategory() && date.category === category(),
  );

/** Shows the customer's dates of a kind. */
export function addinitClickEvent(tile: Element): void {
  // Sets the kind before the list is filled, because `datesOfKind` filters by it. The category
  // stays as chosen earlier.
  chooseKind({ subcategory: nameOn(tile) });
  fillList('dates', datesOfKind().map(shownDate));
  views.show('list');
}

const dateOf = (control: Element) => recordOf<ShownDate>(control);

export function Editdata(control: Element): void {
  fillDate(dateOf(control));
  begin({});
}

export async function Deletedata(control: Element): Promise<void> {
  // Taken from the saved record, as the bank finds a date by its name.
  const { category, SubCategory: subcategory, SubCatDispname: sub_cat_disp_name } = dateOf(control);
  const texts = { title: sub_cat_disp_name, yes: literal('LIT_OK'), no: literal('LIT_CANCEL') };
  if (!(await ask('Are you sure you want to delete?', texts))) return;
  report('delete');
  const serviceInterfaceName = 'Delete_Special_Date';
  const change = { category, subcategory, sub_cat_disp_name, serviceInterfaceName } as const;
  const isDone = await changeDates(change, 'Special Date Deleted Successfully');
  // `savedDates` still holds the deleted date, so the list would show it again; the menu fetches a
  // new one. After a failure the customer stays at the list.
  if (isDone) leaveTo(menu);
}

export function launchadd(): Promise<void> {
  return openSpecialDates('INIT');
}
