import { setText } from '../page/text.ts';

/** Shows that a field is wrong, or right again, also to a customer who can't see it. */
export function markField(field: Element | null | undefined, isWrong: boolean): void {
  field?.classList.toggle('input-error', isWrong);
  if (isWrong && field?.matches('input, select, textarea, [role=radiogroup]'))
    field.setAttribute('aria-invalid', 'true');
  else field?.removeAttribute('aria-invalid');
}

/** Writes what is wrong into the line below a field, by the id of that line. Without a text, the line is hidden. */
export function writeError(line: string, text?: string | false): void {
  // Emptied first, so that a screen reader reads the same error again. It reads the line with the field, hidden or not.
  setText(line, '');
  if (text) setText(line, text);
  document.getElementById(`${line}_DIV_sec_row_div`)?.classList.toggle('dispnone', !text);
}
