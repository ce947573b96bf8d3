const opening = '([{';
const closing = ')]}';

/**
 * The members of the list whose bracket is at this position of a source: the arguments of a call, the parts of an array
 * or of an object.
 */
export function readListAt(text: string, start: number): string[] {
  const members: string[] = [];
  let depth = 0;
  let begin = start + 1;
  // Texts and comments are skipped as a whole, whatever brackets they hold.
  const parts =
    /'(?:\\.|[^'\\\n])*'|"(?:\\.|[^"\\\n])*"|`(?:\\.|[^`\\])*`|\/\/.*|\/\*[\s\S]*?\*\/|[()[\]{},]/g;
  parts.lastIndex = start;
  for (const { 0: part, index } of text.matchAll(parts)) {
    if (opening.includes(part)) depth += 1;
    else if (closing.includes(part)) depth -= 1;
    if (depth === 0 || (depth === 1 && part === ',')) {
      members.push(withoutComments(text.slice(begin, index)));
      begin = index + 1;
    }
    if (depth === 0) break;
  }
  return members.filter(Boolean);
}

export const withoutComments = (text: string) => text.replace(/\/\*[\s\S]*?\*\/|^\s*\/\/.*$/gm, '').trim();
