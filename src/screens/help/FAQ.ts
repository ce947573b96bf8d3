/*
 * Loads the questions in the customer's language and opens or closes their answers.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { returnToStart } from '../../shell/navigation/page.ts';

export function load_FAQ(): void {
  const { user, util } = fernlight;
  // For the language en this loads FAQ_en.
  util.loadJsonData(`FAQ_${user.language}`);
}

/** Opens the answer below a question, or closes it. */
export function showanswer(question: Element): void {
  // A question without the attribute counts as closed, so the first tap opens it.
  const isOpen = question.getAttribute('aria-expanded') === 'true';
  question.setAttribute('aria-expanded', String(!isOpen));
  // The second argument sets the class instead of flipping it, so the answer follows the
  // attribute.
  question.closest('.question')?.querySelector('p')?.classList.toggle('dispnone', isOpen);
}

export const backPressed = wayBack(returnToStart);
