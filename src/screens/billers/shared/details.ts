/*
 * Switches one screen between a list of billers and the details of the tapped one. The tapped row
 * is resolved to its registration, which fills the rows and the network mark before the details
 * view appears.
 */
import { showNetworkMark } from '../../../kit/billers/networkMark.ts';
import { paintRows } from '../../../kit/rows/rows.ts';
import { defineViews } from '../../../kit/views/views.ts';
import { registrationOf } from './registrationList.ts';
import { type RegisteredBiller, registrationRows } from './registrations.ts';

/** A list of registered billers, and the details of the one that was tapped. */
export function detailsViews(screen: ScreenId, opened?: (registration: RegisteredBiller) => void) {
  const views = defineViews({
    list: { back: { screen } },
    details: { title: 'Biller details' },
  });
  return {
    backPressed: views.back,
    viewDetailsofBiller(row: Element): void {
      const registration = registrationOf(row);
      paintRows('billerRows', registrationRows(registration));
      showNetworkMark(registration.billerObj);
      // Runs before the view changes; if it throws, the list stays.
      opened?.(registration);
      views.show('details');
    },
  };
}
