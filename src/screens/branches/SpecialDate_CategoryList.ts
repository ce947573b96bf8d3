/*
 * Leads the customer from a category to a subcategory and on to the form for a new date. The
 * choices travel between screens in the store, so each step keeps what was tapped before it moves
 * on. Going back from either view clears them.
 */
import { defineViews } from '../../kit/views/views.ts';
import { leaveTo } from '../../kit/views/wayOut.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { retrieve, store } from '../../runtime/store.ts';
import { openScreen } from '../../shell/screens.ts';
import { category, FetchSubcategory, keepTapped } from './dateKinds.ts';

const views = defineViews({
  categories: {
    back: () => {
      forgetChoice();
      leaveTo({ screen: 'SpecialDates', animation: 9 });
    },
  },
  subcategories: {
    title: category,
    back: () => {
      forgetChoice();
      views.show('categories');
    },
  },
});

export const backPressed = views.back;

/**
 * Clearing `SCR_AddBACK` matters as much as clearing the choices: while it holds
 * 'Add_Special_Dates', the next visit goes straight to the subcategories.
 */
function forgetChoice(): void {
  for (const key of ['SpecialDateCat', 'SpecialDateSubCat', 'SCR_AddBACK', 'SCR_BACK']) store(key, '');
}

export async function SpecialDate_CategoryList_Shown(): Promise<void> {
  // A customer who returns from a new date continues with its category.
  if (retrieve('SCR_AddBACK') === 'Add_Special_Dates') await FetchSubcategory(views);
}

export async function addinitClickEventCat(tile: Element): Promise<void> {
  // `FetchSubcategory` is not given the tile, so the tapped category is kept first.
  keepTapped('SpecialDateCat', tile);
  await FetchSubcategory(views);
}

export function addinitClickEvent(tile: Element): void {
  keepTapped('SpecialDateSubCat', tile);
  // The id of this screen is stored before the form opens, while it is still the current one.
  store('SCR_BACK', fernlight.data.scrid);
  openScreen('Add_Special_Dates');
}
