/** "RM" for Ravi Menon. The bank may know somebody without a name. */
function initialsOf(name?: string | null): string {
  const words = (name ?? '').split(' ').filter(Boolean);
  return [words[0], words.slice(1).at(-1)]
    .map((word) => word?.[0] ?? '')
    .join('')
    .toUpperCase();
}

/** Shows somebody by his initials. The colour around them goes by his name, so that he has the same one everywhere. */
export function showFace(element: Element, name: string): void {
  element.textContent = initialsOf(name);
  const sum = [...name.toLowerCase()].reduce((before, letter) => before + letter.charCodeAt(0), 0);
  element.parentElement!.style.setProperty('--hue', String((sum % 9) * 40));
}
