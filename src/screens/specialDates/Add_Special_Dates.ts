/*
 * Leads through adding a special date: the form, the confirmation, then the request to the bank.
 * The category and kind come from `newDate` and go into the state that `dateKinds.ts` holds, from
 * which the title and the form take them.
 */
import { orderFlow } from '../../kit/order/order.ts';
import { setText } from '../../runtime/page/text.ts';
import { returnTo } from '../../shell/navigation/screens.ts';
import { dateRows, fillDate, readDate, type SpecialDate, saveDate } from './dateForm.ts';
import { category, chooseKind, subcategory } from './dateKinds.ts';
import { newDate, newDateKinds } from './shared/screens.ts';

export { DisplayNameUpper } from './dateForm.ts';

// Must run before `title`, which is worked out just once. "Birthday" with "Others" gives "Add
// Birthday Date", and with "Child" it gives "Add Child".
chooseKind(newDate.given() ?? {});
const title = subcategory() === 'Others' ? `Add ${category()} Date` : `Add ${subcategory()}`;

export const { proceed, leave, backPressed } = orderFlow<SpecialDate>({
  steps: [
    'form',
    readDate,
    'confirm',
    saveDate('Add_Special_Date', 'Special Dates Added Successfully'),
    () => 'leave',
  ],
  rows: dateRows,
  exit: { screen: 'LandingPage' },
  views: { form: { title, back: chooseAgain }, confirm: { title, back: chooseAgain } },
});

export function load_Add_Special_Dates(): void {
  setText('header_title', title);
  fillDate();
}

/** Returns to the kinds of dates of the same category. */
function chooseAgain(): void {
  returnTo(newDateKinds.screen);
}
