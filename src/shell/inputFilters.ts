import { fernlight, publish } from '../runtime/namespace.ts';
import { setText } from '../runtime/page/text.ts';

type KeyFilter = (field: HTMLInputElement) => void;

/** Corrects a field while the customer types in it. What stood behind the cursor still does. */
export function correct(field: HTMLInputElement, value: string): void {
  const { value: typed, selectionStart, selectionEnd } = field;
  if (value === typed) return;
  const behind = typed.length - (selectionEnd ?? typed.length);
  const isSelected = typed !== '' && selectionStart === 0 && behind === 0;
  field.value = value;
  // Whoever comes by the Tab key has the whole field selected, to type over it.
  if (isSelected) field.setSelectionRange(0, value.length);
  else if (behind > 0) {
    const cursor = Math.max(0, value.length - behind);
    field.setSelectionRange(cursor, cursor);
  }
}

/** Takes out what a field may not hold, as it is typed. */
function keeping(forbidden: RegExp): KeyFilter {
  return (field) => {
    const kept = field.value.replace(forbidden, '').replace(/\s{2,}/g, ' ');
    correct(field, kept.trim() === '' ? '' : kept);
  };
}

/** The document number of an upload form. Once it changes, the document has to be uploaded anew. */
function toUpperCase(field: HTMLInputElement): void {
  const [node] = field.id.split('__');
  const row = field.id.slice(-2).replace('_', '');
  setText(`${node}__uploadStatus_${row}`, 'N');
  correct(field, field.value.toUpperCase());
}

const common = {
  onlyNumber: keeping(/\D/g),
  onlyAlphabets: keeping(/[^A-Za-z]/g),
  onlyAlphabetsAccOpen: keeping(/[^A-Za-z ]/g),
  onlyAlphaNumericwithHyphen: keeping(/[^A-Za-z0-9:/-]/g),
  onlyAlphaNumericSpace: keeping(/[^A-Za-z0-9\s]/g),
  onlyAlphaNumericSpaceforAccOpen: keeping(/[^A-Za-z0-9\s]/g),
  onlyAlphaNumericWithoutSpace: keeping(/[^A-Za-z0-9]/g),
  addAccNoMask: (field: Element): void => field.classList.add('custom-password-field-small'),
  removeAccNoMask: (field: Element): void => field.classList.remove('custom-password-field-small'),
  toUpperCase,
};
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../runtime/namespace.ts' {
  interface Common extends Published {}
}
