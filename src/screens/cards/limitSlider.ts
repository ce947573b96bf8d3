import { setText } from '../../runtime/page/text.ts';
import { formatNumber, unFormatNumber } from '../../shell/amountTexts.ts';
import { hundredths } from '../../shell/moneySums.ts';

/** Limits move by one of these, in rupees: the first that leaves so few places that a finger hits each of them. */
const steps = [500, 1000, 2500, 5000, 10_000];
const mostPlaces = 50;

/** Shows a limit in a `LimitSlider`, and how far it can go. */
export function paintLimit(id: string, value: string, max: string): void {
  const highest = unFormatNumber(max);
  const slider = document.getElementById(id) as HTMLInputElement;
  slider.max = highest;
  const suits = (step: number) => Number(highest) % step === 0 && Number(highest) / step <= mostPlaces;
  slider.step = String(steps.find(suits) ?? 1);
  slider.value = unFormatNumber(value) || '0';
  setText(`${id}_max`, formatNumber(max) ?? '');
  showLimit(id, value);
}

function showLimit(id: string, value: string): void {
  setText(`${id}_value`, formatNumber(value) ?? '');
}

/** The customer has moved the slider: answers the limit that it stands for now. */
export function movedLimit({ id, value }: HTMLInputElement): string {
  showLimit(id, value);
  return value;
}

/** A limit of nothing is a block, for which there are switches. One that is switched off may be anything. */
export function flawOfLimit(limit: string, isOn: boolean): string | undefined {
  return isOn && !(hundredths(limit) > 0) ? 'Please set amount limit more than 0.' : undefined;
}
