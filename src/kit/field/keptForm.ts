import type Carousel from 'swiper';
import { fernlight } from '../../runtime/namespace.ts';
import { ofPage, onLeaving } from '../../shell/navigation/leaving.ts';
import { belongsTo } from '../../shell/session/owners.ts';

/** The values of a form's fields, and the places of the selected cards of its choosers, by their ids. */
type Answers = Record<string, string | boolean | number>;

const kept = ofPage<Answers>();

/** The forms that customers can return to, by their screens. */
const forms = new Map<string, Answers>();
belongsTo('customer', { forget: () => forms.clear() });

/**
 * For a form whose outcome another screen shows: customers who return find it as they left it. Call this once the
 * form has its first values, and before it offers records.
 */
export function keepFormFor(outcome: ScreenId): void {
  const { scrid, prevscrid } = fernlight.data;
  if (prevscrid === outcome) refill(forms.get(scrid) ?? {});
  onLeaving((opening) => {
    if (opening === outcome) forms.set(scrid, readAnswers());
    else forms.delete(scrid);
  });
}

const page = () => document.getElementById(fernlight.data.scrdiv)!;
const fields = () => page().querySelectorAll<HTMLInputElement>('input, select');
const isMark = ({ type }: HTMLInputElement) => type === 'radio' || type === 'checkbox';

function readAnswers(): Answers {
  const answers: Answers = {};
  for (const field of fields()) answers[field.id] = isMark(field) ? field.checked : field.value;
  for (const chooser of page().querySelectorAll('.chooser')) {
    const box = chooser.querySelector<HTMLElement & { swiper?: Carousel }>('.swiper');
    answers[chooser.id] = box?.swiper?.activeIndex ?? 0;
  }
  return answers;
}

function refill(answers: Answers): void {
  kept.value = answers;
  for (const field of fields()) {
    const answer = answers[field.id];
    if (typeof answer === 'string') field.value = answer;
    else if (typeof answer === 'boolean' && field.checked !== answer) {
      field.checked = answer;
      // The fields that depend on this one come after it, and get their values next.
      if (answer) field.dispatchEvent(new Event('change', { bubbles: true }));
    }
  }
}

/** The place of the card that was selected in a chooser. */
export const keptPlace = (chooserId: string): number => Number(kept.value?.[chooserId] ?? 0);
