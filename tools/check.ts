import { closeBundlers, explain } from './build/bundle.ts';
import { readContent } from './build/pages.ts';
import { divideShared } from './build/shared.ts';
import { findScreens } from './build/sources.ts';

/** Finds what the type check can't: above all, names that a page, a script and a style sheet don't share. */
async function check(): Promise<unknown[]> {
  // Loads the demo bank, which refuses rows that it can't answer.
  const { findFaults } = await import('./build/checks.ts');
  const screens = findScreens();
  const [shared, { pages }] = await Promise.all([divideShared(), readContent(screens)]);
  return findFaults(pages, shared);
}

const faults = await check().catch((error) => [explain(error)]);
await closeBundlers();
for (const fault of faults) {
  console.error(fault);
  process.exitCode = 1;
}
