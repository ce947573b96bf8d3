import { fernlight, publish } from '../../runtime/namespace.ts';
import { markField } from '../../runtime/validation/marks.ts';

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

export function addClass(element: Element): void {
  markField(markedElement(element), true);
}

export function removeClass(element: Element): void {
  markField(markedElement(element), false);
}

publish(fernlight.val, { addClass, removeClass });
