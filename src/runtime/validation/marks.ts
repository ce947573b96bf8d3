/** Shows that a field is wrong, or right again, also to a customer who can't see it. */
export function markField(field: Element | null | undefined, isWrong: boolean): void {
  field?.classList.toggle('input-error', isWrong);
  if (isWrong && field?.matches('input, select, textarea, [role=radiogroup]'))
    field.setAttribute('aria-invalid', 'true');
  else field?.removeAttribute('aria-invalid');
}
