import { fernlight, publish } from '../namespace.ts';

const markable = new Set(['INPUT', 'LI', 'SELECT', 'TEXTAREA', 'DD', 'P', 'SPAN', 'A']);

/** The element that shows a field's error: for the stored half of a date field, the half in sight. */
function markedElement(element: Element): Element | null {
  if (element instanceof HTMLInputElement) {
    if (element.type === 'checkbox') return null;
    if (element.type === 'hidden') {
      return element.classList.contains('fernlight_date') ? element.nextElementSibling : null;
    }
  }
  return markable.has(element.tagName) ? element : null;
}

/** Shows that a field is wrong, or right again, also to a customer who can't see it. */
export function markField(field: Element | null | undefined, isWrong: boolean): void {
  field?.classList.toggle('input-error', isWrong);
  if (isWrong && field?.matches('input, select, textarea, [role=radiogroup]'))
    field.setAttribute('aria-invalid', 'true');
  else field?.removeAttribute('aria-invalid');
}

export function addClass(element: Element): void {
  markField(markedElement(element), true);
}

export function removeClass(element: Element): void {
  markField(markedElement(element), false);
}

publish(fernlight.val, { addClass, removeClass });
