/** "RM" for Ravi Menon, whatever emoji surround the name. The bank may know somebody without a name. */
function initialsOf(name?: string | null): string {
  const letters = (name ?? '').split(' ').flatMap((word) => /[\p{L}\p{N}]/u.exec(word) ?? []);
  return [letters[0], letters.slice(1).at(-1)].join('').toUpperCase();
}

/** Shows a person's initials. Their colour depends on the name, so it is the same everywhere. */
export function showFace(element: Element, name: string): void {
  element.textContent = initialsOf(name);
  const sum = [...name.toLowerCase()].reduce((before, letter) => before + letter.charCodeAt(0), 0);
  element.parentElement!.style.setProperty('--hue', String((sum % 9) * 40));
}
