import { recordOf } from '../../../kit/list/list.ts';
import { tell } from '../../../shell/question.ts';

/*
 * Whom a customer chooses on a `Ticket`. Who has been cancelled already can't be chosen.
 */

const allBox = () => document.getElementById('selectAllCheckBox') as HTMLInputElement;
const boxes = () => [
  ...document.querySelectorAll<HTMLInputElement>(
    '#fgp_passenger_det_ul > :not(.dispnone):not(.viewhidden) input',
  ),
];
const isCancelled = (box: HTMLInputElement) => recordOf(box)?.currentStatus === 'CAN';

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

/** Another ticket begins without ticks. */
export function clearTicks(): void {
  for (const box of [allBox(), ...boxes()]) box.checked = false;
}

/** A letter for each of the six passengers that a ticket can have, "YNYNNN": who is chosen. */
export const passengerToken = (): string =>
  boxes()
    .map(({ checked }) => (checked ? 'Y' : 'N'))
    .join('')
    .padEnd(6, 'N');

export const chosenPassengers = (): string[] =>
  boxes()
    .filter(({ checked }) => checked)
    .map((box) => String(recordOf(box)?.passengerName));
