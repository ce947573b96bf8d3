import { leavablePanel } from '../../kit/authorise/authorise.ts';
import { defineViews } from '../../kit/views/views.ts';
import { openScreen } from '../../shell/screens.ts';
import { emptyNewCardPin } from '../cards/shared/newCardPin.ts';
import { hideSecrets } from './secrets.ts';

/** The menu again, with nothing left of what the customer has begun. */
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
  authorise: leavablePanel,
  result: { header: false, back: backHome },
  dispatch: { title: 'Dispatch details', back: backHome },
});

/** A card's number is in sight on the view where the customer has asked for it, and no longer than that. */
export const views: typeof steps = {
  ...steps,
  show(name) {
    hideSecrets();
    ordered = orders[steps.front()] ?? ordered;
    // Back from the panel too, the customer types a PIN anew.
    if (name === 'pin') emptyNewCardPin();
    steps.show(name);
  },
  back() {
    hideSecrets();
    steps.back();
  },
};
