/** A hint at the known name that is closest to an unknown one. */
export function meantBy(name: string, known: Iterable<string>): string {
  const most = Math.max(2, name.length / 3);
  const [nearest] = [...known]
    .map((one) => ({
      one,
      // Often only the group is missing, as in "common.openCheques".
      distance: one.endsWith(`.${name}`) ? 0 : distanceBetween(name.toLowerCase(), one.toLowerCase()),
    }))
    .filter(({ distance }) => distance <= most)
    .sort((one, other) => one.distance - other.distance);
  return nearest ? `. Did you mean "${nearest.one}"?` : '';
}

/** How many letters have to change, come or go. */
function distanceBetween(one: string, other: string): number {
  let row = Array.from({ length: other.length + 1 }, (_, index) => index);
  for (const [line, letter] of [...one].entries()) {
    const next = [line + 1];
    for (const [index, otherLetter] of [...other].entries()) {
      next.push(Math.min(next[index] + 1, row[index + 1] + 1, row[index] + Number(letter !== otherLetter)));
    }
    row = next;
  }
  return row[other.length];
}
