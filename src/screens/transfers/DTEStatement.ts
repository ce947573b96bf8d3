import { fillList } from '../../kit/list/list.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import './shared/domestic.ts';

export function load_DTEStatement(): void {
  fillList('transfers', DTEarray);
}

export const backPressed = wayBack({ screen: 'DomesticTE' });
