import { closeBundlers } from './build/bundle.ts';
import { findFaults } from './build/checks.ts';
import { readContent } from './build/pages.ts';
import { divideShared } from './build/shared.ts';
import { findScreens } from './build/sources.ts';

/** Finds what the type check can't: above all, names that a page, a script and a style sheet don't share. */
const screens = findScreens();
const [shared, { pages }] = await Promise.all([divideShared(), readContent(screens)]);
const faults = await findFaults(pages, shared);
await closeBundlers();
if (faults.length > 0) {
  console.error(faults.join('\n'));
  process.exitCode = 1;
}
