/*
 * Lets the customer choose a category and a kind for a new date, then opens the form with both.
 * The category is kept in `newDateKinds`, so that coming back from the form shows its kinds again.
 */
import { defineViews } from '../../kit/views/views.ts';
import { category, chooseKind, FetchSubcategory, nameOn } from './dateKinds.ts';
import { newDate, newDateKinds } from './shared/screens.ts';

const views = defineViews({
  categories: { back: { screen: 'SpecialDates' } },
  subcategories: {
    title: category,
    back() {
      // Forgets the category; otherwise the next load would skip the categories and open its
      // kinds.
      newDateKinds.keep(undefined);
      views.show('categories');
    },
  },
});

export const backPressed = views.back;

export async function load_SpecialDate_CategoryList(): Promise<void> {
  const kept = newDateKinds.given();
  if (kept) await openCategory(kept);
}

async function openCategory(name: string): Promise<void> {
  chooseKind({ category: name });
  newDateKinds.keep(name);
  await FetchSubcategory(views);
}

export const addinitClickEventCat = (tile: Element): Promise<void> => openCategory(nameOn(tile));

/**
 * The tiles from `tileOf` name this function in their `data-run`, so its name must match there.
 */
export const addinitClickEvent = (tile: Element): void =>
  newDate.open({ category: category(), subcategory: nameOn(tile) });
