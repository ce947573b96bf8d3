import { divideAreas } from './build/areas.ts';
import { closeBundlers } from './build/bundle.ts';
import { findFaults } from './build/checks.ts';
import { readContent } from './build/pages.ts';
import { findScreens } from './build/sources.ts';

/** Finds what the type check can't: above all, names that a page, a script and a style sheet don't share. */
const screens = findScreens();
const [areas, { pages }] = await Promise.all([divideAreas(screens), readContent(screens)]);
const faults = await findFaults(pages, areas);
await closeBundlers();
if (faults.length > 0) {
  console.error(faults.join('\n'));
  process.exitCode = 1;
}
