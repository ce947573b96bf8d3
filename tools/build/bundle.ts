import { type BuildContext, type BuildOptions, type BuildResult, context } from 'esbuild';

/** By what they write: the bundlers of the last build, each with its options. */
const bundlers = new Map<string, { recipe: string; bundler: Promise<BuildContext> }>();

/** Bundles scripts or styles. The next time with the same options, it only reads the sources that have changed. */
export async function bundle<Options extends BuildOptions>(options: Options): Promise<BuildResult<Options>> {
  const product = options.outfile ?? options.outdir ?? '';
  const recipe = JSON.stringify(options);
  let last = bundlers.get(product);
  if (last?.recipe !== recipe) {
    void last?.bundler.then((old) => old.dispose());
    last = { recipe, bundler: context(options as BuildOptions) };
    bundlers.set(product, last);
  }
  return (await last.bundler).rebuild() as Promise<BuildResult<Options>>;
}

/** For a process that builds once: it ends with its last bundler. */
export async function closeBundlers(): Promise<void> {
  for (const { bundler } of bundlers.values()) await (await bundler).dispose();
}

/** Waits for all tasks even if one fails, so that none runs on into the next build. */
export async function finish(tasks: Promise<void>[]): Promise<void> {
  await Promise.allSettled(tasks);
  await Promise.all(tasks);
}

/** What went wrong. The bundler's faults and the app's own say so themselves; for any other, the stack shows where it was. */
export const explain = (error: unknown): unknown =>
  error instanceof Error && error.name === 'Error'
    ? error.message.replace(
        /"node:.*"$/gm,
        '$&, which no phone has. For its files and more, see src/bridge/README.md',
      )
    : error;
