/*
 * Requests the questions in the customer's language and opens or closes their answers.
 */
import { wayBack } from '../../kit/views/wayBack.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { endBusy } from '../../shell/busy.ts';

export function load_FAQ(): void {
  const { app, user, util } = fernlight;
  app.appUtilitiesInit();
  util.loadJsonData(`FAQ_${user.language}`);
}

export function FAQ_Shown(): void {
  endBusy();
}

/** Opens the answer below a question, or closes it. */
export function showanswer(question: Element): void {
  // `aria-expanded` holds the state. The class is set from it rather than flipped, so an open
  // question always ends with its answer hidden.
  const isOpen = question.getAttribute('aria-expanded') === 'true';
  question.setAttribute('aria-expanded', String(!isOpen));
  question.closest('.question')?.querySelector('p')?.classList.toggle('dispnone', isOpen);
}

export const backPressed = wayBack({ screen: 'Login', search: false });
