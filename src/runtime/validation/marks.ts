import { fernlight, publish } from '../namespace';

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
  markedElement(element)?.classList.add('input-error');
}

export function removeClass(element: Element): void {
  markedElement(element)?.classList.remove('input-error');
}

const val = { addClass, removeClass };
publish(fernlight.val, val);
type Published = typeof val;
declare module '../namespace' {
  interface Validation extends Published {}
}
