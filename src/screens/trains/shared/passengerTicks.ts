import { recordOf } from '../../../kit/list/list.ts';
import { showIf } from '../../../runtime/page/visibility.ts';
import { tell } from '../../../shell/question.ts';
import type { ShownTraveller } from './ticket.ts';

/* The passengers selected on a `Ticket`. Cancelled ones can't be selected. */

const allBox = () => document.getElementById('selectAllCheckBox') as HTMLInputElement;
const boxes = () => [
  ...document.querySelectorAll<HTMLInputElement>(
    '#fgp_passenger_det_ul > :not(.dispnone):not(.viewhidden) input',
  ),
];
const isCancelled = (box: HTMLInputElement) => recordOf<ShownTraveller>(box).currentStatus === 'CAN';

export const passengerTicks = {
  SelectAll(all: HTMLInputElement): void {
    for (const box of boxes()) box.checked = all.checked && !isCancelled(box);
  },
  async toggeleCheck(box: HTMLInputElement): Promise<void> {
    const isRefused = box.checked && isCancelled(box);
    if (isRefused) box.checked = false;
    allBox().checked = boxes().every(({ checked }) => checked);
    if (isRefused) await tell('PLQ-ERROR-001', 'Passenger Ticket Status is already Cancelled');
  },
};

/** Clears the ticks for another ticket. Returns whether anybody can be selected. */
export function offerTicks(): boolean {
  const free = boxes().filter((box) => !isCancelled(box));
  for (const box of [allBox(), ...boxes()]) box.checked = false;
  showIf(free.length > 1, 'allPassengers');
  return free.length > 0;
}

export interface ChosenPassengers {
  /** A letter for each of the six passengers that a ticket can have: "YNYNNN" selects the first and the third. */
  token: string;
  /** Their names. */
  passengers: string;
}

/** Returns the ticked passengers, or undefined after telling the customer to select one. */
export async function readTicks(missing: string): Promise<ChosenPassengers | undefined> {
  const all = boxes();
  const chosen = all.filter(({ checked }) => checked);
  if (chosen.length === 0) {
    await tell('PLQ-INFORMATION', missing);
    return undefined;
  }
  const letters = all.map(({ checked }) => (checked ? 'Y' : 'N'));
  return {
    token: letters.join('').padEnd(6, 'N'),
    passengers: chosen.map((box) => recordOf<ShownTraveller>(box).passengerName).join(', '),
  };
}
