import { checkField } from '../rules/rules.ts';

/*
 * A consent covers the content above it in its view. If that changes, the tick disappears automatically, and the
 * customer must agree again.
 */

/** The content above a consent at the time when the customer gave it. */
const given = new WeakMap<Element, Map<Element, string>>();

export function contentOf(element: Element): string {
  if (element instanceof HTMLImageElement) return element.getAttribute('src') ?? '';
  const { type, checked, name, value } = element as HTMLInputElement;
  // A choice without an answer is empty.
  if (type === 'radio') return document.querySelector(`[name="${name}"]:checked`)?.id ?? '';
  return type === 'checkbox' ? String(checked) : value;
}

/** A form within a view may have its own consent, which doesn't cover the content above the form. */
const viewOf = (element: Element) => element.closest('[data-own-consent], [data-view], .rolepage');

const isAbove = (element: Element, consent: Element): boolean =>
  (element.compareDocumentPosition(consent) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;

function keepGround(consent: Element): void {
  const fields = viewOf(consent)!.querySelectorAll('input, select, textarea, .picture-field > img');
  const above = [...fields].filter((field) => isAbove(field, consent));
  given.set(consent, new Map(above.map((field) => [field, contentOf(field)])));
}

/** If a field was empty when the customer agreed, filling it in is no change. */
function hasChanged(consent: Element): boolean {
  const ground = [...(given.get(consent) ?? [])];
  return ground.some(([field, before]) => before !== '' && contentOf(field) !== before);
}

const consentsIn = (view: Element | null) =>
  [...(view?.querySelectorAll<HTMLInputElement>('.check-consent input') ?? [])].filter(
    ({ checked }) => checked,
  );

function takeBack(consent: HTMLInputElement): void {
  consent.checked = false;
  checkField(consent.id, '', []);
}

/** Runs when something is written into a field, by the customer or by the app. */
export function reviewConsents(field: Element): void {
  consentsIn(viewOf(field)).filter(hasChanged).forEach(takeBack);
}

/** If facts are shown again, or the customer selects another record, they must agree again too. */
export function renewConsents(facts: Element): void {
  consentsIn(viewOf(facts))
    .filter((consent) => isAbove(facts, consent))
    .forEach(takeBack);
}

/** Watches the fields of all pages. The start page calls it once. */
export function listenToConsents(): void {
  const review = ({ target }: Event) => {
    const field = target as HTMLInputElement;
    if (field.matches('.check-consent input') && field.checked) keepGround(field);
    reviewConsents(field);
  };
  for (const type of ['input', 'change']) document.addEventListener(type, review);
}
