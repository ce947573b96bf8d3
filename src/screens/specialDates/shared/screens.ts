import type { SavedDate } from '../../../bank/specialDates.ts';
import { screenWith } from '../../../shell/navigation/given.ts';

export interface DateKind {
  category: string;
  subcategory: string;
}

export const newDate = screenWith<DateKind>('Add_Special_Dates');

/** Keeps the selected category, with which customers continue after a new date. */
export const newDateKinds = screenWith<string | undefined>('SpecialDate_CategoryList');

export const savedDates = screenWith<SavedDate[]>('View_Special_Dates');
