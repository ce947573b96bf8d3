import { readFileSync } from 'node:fs';
import { basename, join } from 'node:path';
import type { Plugin } from 'esbuild';
import { findScreens, sourcePath } from './sources.ts';

/** Replaces what a page imports from its script by the names of operations, so that no script runs during the build. */
export const operationNames: Plugin = {
  name: 'operation names',
  setup({ onStart, onResolve, onLoad }) {
    let scripts: string[];
    let parts: string[];
    onStart(() => {
      // While the app is open on a desk, new pages bring new scripts.
      scripts = findScreens().map(({ script }) => script);
      parts = scripts.flatMap(passedOn);
    });
    onResolve({ filter: /^\.\.?\/.*\.ts$/ }, ({ path, importer, resolveDir }) => {
      const script = join(resolveDir, path);
      const own = importer.replace('.page.tsx', '.ts');
      // Many scripts export a "proceed", and the editor offers them all.
      if (scripts.includes(script) && importer !== own && script !== own)
        return {
          errors: [{ text: `A page runs what its own script exports. Import it from "./${basename(own)}"` }],
        };
      return scripts.includes(script) || parts.includes(script)
        ? { path: sourcePath(script), namespace: 'operations' }
        : undefined;
    });
    onLoad({ filter: /.*/, namespace: 'operations' }, ({ path }) => ({ contents: namesOf(path) }));
  },
};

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
