import { fillField, fillFromSlider } from '../../kit/field/values.ts';
import { isAtMost } from '../../kit/rules/amountRules.ts';
import { checkField } from '../../kit/rules/rules.ts';
import { setText, typedIn } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { rupees, unsigned, withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { hundredths } from '../../shell/amounts/moneySums.ts';
import { onAmtKeyUp } from '../../shell/fields/typedAmounts.ts';

/** Steps for a limit, in rupees. The first that leaves few enough positions for a finger is used. */
const steps = [500, 1000, 2500, 5000, 10_000, 25_000, 50_000, 100_000];
const mostPlaces = 50;

/** Shows a limit in a `LimitSlider`, and its maximum. */
export function paintLimit(id: ElementId, value: string, max: string): void {
  const highest = withoutCommas(max);
  const slider = document.getElementById(id) as HTMLInputElement;
  slider.max = highest;
  const suits = (step: number) => Number(highest) % step === 0 && Number(highest) / step <= mostPlaces;
  slider.step = String(steps.find(suits) ?? 1);
  slider.value = withoutCommas(value) || '0';
  setText(`${id}_max`, unsigned(max) ?? '');
  // If the bank sets no maximum, the limit can only be typed.
  showIf(highest !== '', id, `${id}_value_hint`);
  // The text that the customer has typed stays as it is.
  if (typedLimit(`${id}_value`) !== value) fillField(`${id}_value`, unsigned(value));
}

const typedLimit = (id: ElementId): string => typedIn(id) || '0';

/** Returns the limit that the customer means when they move the slider or type into the field above it. */
export function movedLimit(control: HTMLInputElement): string {
  const { id, type, value } = control;
  if (type === 'range') {
    fillFromSlider(control, `${id}_value`, value);
    return value;
  }
  onAmtKeyUp(control);
  const slider = document.getElementById(id.replace('_value', '')) as HTMLInputElement;
  const limit = typedLimit(id);
  slider.value = limit;
  checkField(id, [() => isAtMost(slider.max)(limit), tooHigh(slider.max)]);
  return limit;
}

const tooHigh = (max: string): string => `This limit can be up to ${rupees(max)}.`;

/** Why a limit can't be saved. A limit of 0 is a block, for which there are switches. */
export function flawOfLimit(limit: string, max: string): string | undefined {
  // The field itself explains how to write an ambiguous amount, such as "10,50" or "25.000".
  if (Number.isNaN(hundredths(limit || 0)) || /\.\d{3}/.test(limit))
    return 'Please check the limit you have entered.';
  if (hundredths(limit || 0) === 0) return 'Please set amount limit more than 0.';
  return isAtMost(max)(limit) ? undefined : tooHigh(max);
}
