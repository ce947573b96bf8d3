/** What a view or a sheet begins with may not take the focus, so a screen reader says it with the title. */
export function sayBeginning(frame: Element, id: string, kinds: string): void {
  const first = frame.querySelector('.view-body, .sheet-body')?.firstElementChild;
  if (!first?.matches(kinds)) return;
  frame.removeAttribute('aria-describedby');
  if (first.matches('.dispnone')) return;
  first.id ||= `${id}Text`;
  frame.setAttribute('aria-describedby', first.id);
}
