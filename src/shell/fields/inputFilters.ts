import { fernlight, publish } from '../../runtime/namespace.ts';

/** Corrects a field while the customer types in it. The cursor stays before the same text. */
export function correct(field: HTMLInputElement, value: string): void {
  const { value: typed, selectionStart, selectionEnd } = field;
  if (value === typed) return;
  const behind = typed.length - (selectionEnd ?? typed.length);
  const isSelected = typed !== '' && selectionStart === 0 && behind === 0;
  field.value = value;
  // The Tab key selects the whole field, so that the customer can type over it.
  if (isSelected) field.setSelectionRange(0, value.length);
  else if (behind > 0) {
    const cursor = Math.max(0, value.length - behind);
    field.setSelectionRange(cursor, cursor);
  }
}

export const toUpperCase = (field: HTMLInputElement): void => correct(field, field.value.toUpperCase());

publish(fernlight.app.common, { toUpperCase });
