/** "RA" for Ravi Menon, whatever emoji stand before the name. The bank may know somebody without a name. */
function beginningOf(name?: string | null): string {
  const text = (name ?? '').replace(/^[^\p{L}\p{N}]+/u, '');
  return [...text].slice(0, 2).join('').toUpperCase();
}

/** Shows the beginning of a person's name. Its colour depends on the name, so it is the same everywhere. */
export function showFace(element: Element, name: string): void {
  element.textContent = beginningOf(name);
  const sum = [...name.toLowerCase()].reduce((before, letter) => before + letter.charCodeAt(0), 0);
  element.parentElement!.style.setProperty('--hue', String((sum % 9) * 40));
}
