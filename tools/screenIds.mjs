import { mkdirSync, readdirSync, writeFileSync } from 'node:fs';
import { basename } from 'node:path';

/**
 * Writes the type of the screens' names, so that the editor completes them and the type check refuses wrong ones. It
 * isn't kept in Git: otherwise all areas would have to edit one list.
 */
export function writeScreenIds() {
  const names = readdirSync('src/screens', { recursive: true })
    .filter((file) => file.endsWith('.page.tsx'))
    .map((file) => `'${basename(file, '.page.tsx')}'`);
  mkdirSync('build', { recursive: true });
  writeFileSync(
    'build/screens.d.ts',
    `/** The names of all pages, written by npm start and npm run check. */\ntype ScreenId =\n  | ${names.sort().join('\n  | ')};\n`,
  );
}
