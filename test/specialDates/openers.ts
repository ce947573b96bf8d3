/*
 * Supplies the data with which the two special-date screens are opened.
 */
import type { Openers } from '../areas.ts';

export const openers: Openers = {
  Add_Special_Dates: () => ({ category: 'Birthday', subcategory: 'Child' }),
  View_Special_Dates: () => [],
};
