/*
 * Finds the program's source files on disk and gives them one form of path, relative to the root
 * and with forward slashes on every system. The rules for shared modules are tested against that
 * form, so paths go through `sourcePath` first. `findScreens` pairs each page with the script
 * beside it and throws rather than return half a pair.
 */
import { existsSync, readdirSync } from 'node:fs';
import { basename, dirname, join, relative, resolve } from 'node:path';

export const root = resolve(import.meta.dirname, '../..');

export interface ScreenSource {
  id: string;
  page: string;
  script: string;
}

export interface Source {
  path: string;
  text: string;
}

const sharedRooms = /^src\/(runtime|dormant\/onDemand|bridge|shell|kit)\b/;
/**
 * Below `shared/` a module may lie at any depth, but `entries.ts` and `menu.ts` count only
 * directly in the area's folder.
 */
const areaShared = /^src\/screens\/[^/]+\/(shared\/|(entries|menu)\.ts$)/;

/** Whether a module is loaded once, for all screens that need it. */
export function isShared(file: string): boolean {
  const path = sourcePath(file);
  return path.endsWith('.ts') && (sharedRooms.test(path) || areaShared.test(path));
}

export function sourcePath(file: string): string {
  return relative(root, file).replaceAll('\\', '/');
}

/** All files below `src` with the ending, in an order that never changes. */
export function sourceFiles(ending: string): string[] {
  const source = join(root, 'src');
  return readdirSync(source, { recursive: true, encoding: 'utf8' })
    .filter((file) => file.endsWith(ending))
    .map((file) => join(source, file))
    .sort();
}

export function findScreens(): ScreenSource[] {
  const pages = new Map<string, string>();
  return sourceFiles('.page.tsx').map((page) => {
    const id = basename(page, '.page.tsx');
    const other = pages.get(id);
    // The base name alone is the ID, so `login/Pay.page.tsx` and `upi/Pay.page.tsx` collide
    // although their folders differ.
    if (other)
      throw new Error(`${sourcePath(other)} and ${sourcePath(page)} are both the screen "${id}". Rename one`);
    pages.set(id, page);
    const script = join(dirname(page), `${id}.ts`);
    if (!existsSync(script)) throw new Error(`${sourcePath(page)} needs a script beside it: ${id}.ts`);
    return { id, page, script };
  });
}
