/*
 * Runs the checks over the sources and prints each fault to the error output. `findFaults` first
 * gathers what the checks have in common, such as pages, operations, source texts and the
 * compiler's project, then joins their results into one list. An exception on the way becomes a
 * fault too, so it is printed like the others.
 */
import { readFileSync } from 'node:fs';
import { closeBundlers, explain } from './build/bundle.ts';
import { readContent } from './build/pages.ts';
import { readExports } from './build/scripts.ts';
import { divideShared } from './build/shared.ts';
import { findScreens, type Source, sourceFiles, sourcePath } from './build/sources.ts';
import { startPage } from './build/startPage.ts';
import { unfitSettings } from './check/deskSettings.ts';
import { wrongValues } from './check/handedOn.ts';
import { unknownIds } from './check/ids.ts';
import { misreadValues } from './check/misread.ts';
import { missingOperations, readOperations, wrongCalls, wrongExports } from './check/operations.ts';
import { openProject } from './check/project.ts';
import { findUnreadable } from './check/unreadable.ts';

/** Finds what the type check can't: above all, names that a page and a script don't share. Says what to do about each. */
async function findFaults(): Promise<string[]> {
  const screens = findScreens();
  const [shared, { pages }, exports] = await Promise.all([
    divideShared(),
    readContent(screens),
    readExports(screens),
  ]);
  const operations = await readOperations(shared, exports);
  // The ending `.ts` doesn't match a `.tsx` file, so no file is in two of these lists.
  const [scripts, pieces, styles] = ['.ts', '.tsx', '.css'].map(readSources);
  const project = openProject();
  const faults = [
    ...unfitSettings(scripts, process.env),
    ...pages.flatMap((page) => missingOperations(page, operations)),
    ...pages.flatMap((page) => wrongExports(page, operations)),
    ...[...scripts, ...pieces].flatMap((source) => wrongCalls(source, operations)),
    ...unknownIds(pages, await startPage(), scripts, project),
    ...wrongValues(pages, scripts, project),
    ...misreadValues(scripts, project),
    ...[...scripts, ...pieces, ...styles].flatMap(findUnreadable),
  ];
  // The checks ask the project's checker while they run, so it may close only once the whole list
  // is built.
  project.api.close();
  return faults;
}

function readSources(ending: string): Source[] {
  return sourceFiles(ending).map((file) => ({ path: sourcePath(file), text: readFileSync(file, 'utf8') }));
}

const faults = await findFaults().catch((error) => [explain(error)]);
await closeBundlers();
for (const fault of faults) {
  console.error(fault);
  // Setting the code, rather than exiting here, lets the loop print the remaining faults. Without
  // a fault the code stays as it was.
  process.exitCode = 1;
}
