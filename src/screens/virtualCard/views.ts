import { leaveAuthorisation } from '../../kit/authorise/entry.ts';
import { defineViews } from '../../kit/views/views.ts';
import { openScreen } from '../../shell/navigation/screens.ts';
import { emptyNewCardPin } from '../cards/shared/newCardPin.ts';
import { hideSecrets } from './secrets.ts';

/** Returns to the menu, and drops whatever the customer has begun. */
export function backHome(): void {
  openScreen('VirtualDebitCard');
}

/** What the customer confirms, by the view that leads there. */
const orders: Record<string, string> = { apply: 'New virtual card', cards: 'Get a physical card' };
let ordered = '';

const steps = defineViews({
  menu: {},
  apply: { title: orders.apply, back: backHome },
  cards: { back: backHome },
  pin: { title: 'Set/Reset PIN', back: 'cards' },
  confirm: { title: () => ordered },
  authorise: { header: false, back: leaveAuthorisation },
  result: { header: false, back: backHome },
  dispatch: { title: 'Dispatch details', back: backHome },
});

/** A card's number is visible only on the view on which the customer asked for it. */
export const views: typeof steps = {
  ...steps,
  show(name) {
    hideSecrets();
    ordered = orders[steps.front()] ?? ordered;
    // Also on the way back from the panel, the customer types the PIN again.
    if (name === 'pin') emptyNewCardPin();
    steps.show(name);
  },
  back() {
    hideSecrets();
    steps.back();
  },
};
