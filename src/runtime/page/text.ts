/** Writes into an element of the page, as text; one that isn't there is left alone. */
export function setText(id: string, text: string): void {
  const element = document.getElementById(id);
  if (element) element.textContent = text;
}

/** What the customer has typed into a field, without the space around it. */
export function typedIn(id: string): string {
  return (document.getElementById(id) as HTMLInputElement | null)?.value.trim() ?? '';
}
