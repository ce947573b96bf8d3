/*
 * Fills the statement with the transfers handed over by the enquiry, or with an empty list.
 */
import { fillList } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { domesticTransfers } from './shared/screens.ts';

export function load_DTEStatement(): void {
  fillList('transfers', domesticTransfers.given() ?? []);
}

export const backPressed = wayBack({ screen: 'DomesticTE' });
