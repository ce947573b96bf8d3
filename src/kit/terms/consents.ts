import { checkField } from '../rules/rules.ts';

/*
 * A consent is given to what stands above it in its view. When that changes, the tick goes by itself, and the customer
 * agrees anew.
 */

/** What stood above a consent when the customer gave it. */
const given = new WeakMap<Element, Map<Element, string>>();

function contentOf(element: Element): string {
  if (element instanceof HTMLImageElement) return element.getAttribute('src') ?? '';
  const { type, checked, value } = element as HTMLInputElement;
  return type === 'radio' || type === 'checkbox' ? String(checked) : value;
}

/** A form within a view may have a consent of its own, which has nothing to do with what stands above the form. */
const viewOf = (element: Element) => element.closest('[data-own-consent], [data-view], .rolepage');

const isAbove = (element: Element, consent: Element): boolean =>
  (element.compareDocumentPosition(consent) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;

function keepGround(consent: Element): void {
  const fields = viewOf(consent)!.querySelectorAll('input, select, textarea, .picture-field > img');
  const above = [...fields].filter((field) => isAbove(field, consent));
  given.set(consent, new Map(above.map((field) => [field, contentOf(field)])));
}

/** What was empty when he agreed hasn't been changed when it is filled in. */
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

/** Something was written into a field, by the customer or for him. */
export function reviewConsents(field: Element): void {
  consentsIn(viewOf(field)).filter(hasChanged).forEach(takeBack);
}

/** Facts are put before the customer anew, or he has turned to another record: he agrees anew too. */
export function renewConsents(facts: Element): void {
  consentsIn(viewOf(facts))
    .filter((consent) => isAbove(facts, consent))
    .forEach(takeBack);
}

/** Starts the law. The start page calls it once. */
export function listenToConsents(): void {
  const review = ({ target }: Event) => {
    const field = target as HTMLInputElement;
    if (field.matches('.check-consent input') && field.checked) keepGround(field);
    reviewConsents(field);
  };
  for (const type of ['input', 'change']) document.addEventListener(type, review);
}
