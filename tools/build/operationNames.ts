import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'esbuild';
import { type ScreenSource, sourcePath } from './sources.ts';

/** Replaces what a page imports from its script by the names of operations, so that no script runs during the build. */
export const operationNames = (screens: ScreenSource[]): Plugin => ({
  name: 'operation names',
  setup({ onStart, onResolve, onLoad }) {
    let scripts: string[];
    onStart(() => {
      scripts = screens.flatMap(({ script }) => (script ? [script, ...passedOn(script)] : []));
    });
    onResolve({ filter: /^\.\/\w+\.ts$/ }, ({ path, resolveDir }) => {
      const script = join(resolveDir, path);
      return scripts.includes(script) ? { path: sourcePath(script), namespace: 'operations' } : undefined;
    });
    onLoad({ filter: /.*/, namespace: 'operations' }, ({ path }) => ({ contents: namesOf(path) }));
  },
});

/** Modules beside a script that hold some of its exports, because several pages share them. */
const passedOn = (script: string): string[] =>
  [...readFileSync(script, 'utf8').matchAll(/^export [^;']* from '(\.\/\w+\.ts)'/gm)].map(([, path]) =>
    join(script, '..', path),
  );

/** Has every export, and every member of it, as its name: `AccStmt.Courier` is "AccStmt.Courier". */
const namesOf = (script: string): string => `
  const operation = (name) => {
    const refuse = () => {
      throw new Error('${script}: a page can run "' + name + '", but not read it. Move it to a module of its own');
    };
    return new Proxy({}, {
      get(_, member) {
        if (member === 'toString') return () => name;
        if (typeof member === 'symbol' || member === 'constructor') refuse();
        return operation(name ? name + '.' + member : member);
      },
      ownKeys: refuse,
    });
  };
  module.exports = Object.create(operation(''));`;
