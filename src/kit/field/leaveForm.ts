import { fernlight } from '../../runtime/namespace.ts';
import { ask } from '../../shell/question.ts';

/** For each page, what its fields held when the customer first entered one. */
const begun = new WeakMap<Element, string>();

const fields = 'input, select, textarea';

function contentOf(field: Element): string {
  const { type, checked, value } = field as HTMLInputElement;
  return type === 'radio' || type === 'checkbox' ? String(checked) : value;
}

const contents = (page: Element) => [...page.querySelectorAll(fields)].map(contentOf).join('\n');

/** Watches the forms of all pages. The start page calls it once. */
export function listenToForms(): void {
  document.addEventListener('focusin', ({ target }) => {
    const page = (target as Element).matches(fields) && (target as Element).closest('.rolepage');
    if (page && !begun.has(page)) begun.set(page, contents(page));
  });
}

/** Leads out of a form. Asks first if the customer has changed anything in it. */
export function leaveForm(leave: () => void): () => Promise<void> {
  return async () => {
    const page = document.getElementById(fernlight.data.scrdiv)!;
    const hasChanged = begun.has(page) && begun.get(page) !== contents(page);
    const labels = { yes: 'OK', no: 'Cancel' };
    if (!hasChanged || (await ask('Do you want to cancel the Operation?', labels, 'PLQ-CONF-001'))) leave();
  };
}
