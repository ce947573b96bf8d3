import { fillField } from '../../kit/field/values.ts';
import { isAtMost, typedAmount } from '../../kit/rules/amountRules.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { formatNumber, rupees, unFormatNumber } from '../../shell/amountTexts.ts';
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
  // Where the bank names no highest limit, it can only be typed.
  for (const part of [id, `${id}_value_hint`]) showIf(highest !== '', part);
  // What is being typed stays as it is.
  if (document.activeElement?.id !== `${id}_value`) fillField(`${id}_value`, formatNumber(value));
}

/** The customer has moved the slider, or types into the field above it: answers the limit that he means now. */
export function movedLimit(control: HTMLInputElement): string {
  const { id, type, value } = control;
  if (type === 'range') {
    fillField(`${id}_value`, formatNumber(value));
    return value;
  }
  fernlight.app.common.onAmtKeyUp(control);
  const slider = document.getElementById(id.replace('_value', '')) as HTMLInputElement;
  const limit = typedAmount(id) || '0';
  slider.value = limit;
  checkField(id, limit, [[isAtMost(slider.max), tooHigh(slider.max)]]);
  return limit;
}

const tooHigh = (max: string): string => `This limit can be up to ${rupees(max)}.`;

/** The field itself says how an amount is written that can be read in two ways. */
export function flawOfHeight(limit: string, max: string): string | undefined {
  if (Number.isNaN(hundredths(limit || 0))) return 'Please check the limit that you have typed.';
  return isAtMost(max)(limit || '0') ? undefined : tooHigh(max);
}

/** A limit of nothing is a block, for which there are switches. One that is switched off may be anything. */
export function flawOfLimit(limit: string, max: string, isOn: boolean): string | undefined {
  if (!isOn) return undefined;
  return hundredths(limit || 0) === 0 ? 'Please set amount limit more than 0.' : flawOfHeight(limit, max);
}
