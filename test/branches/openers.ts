/*
 * Both special-date entries share one opener, which stores a child's birthday as the category and
 * empties the status list.
 */
import type { Openers } from '../areas.ts';

const child = () => {
  fernlight.plugin.store('SpecialDateCat', 'Birthday');
  fernlight.plugin.store('SpecialDateSubCat', 'Child');
  Qzr.CheckSplDatesStatus = [];
};

export const openers: Openers = { Add_Special_Dates: child, View_Special_Dates: child };
