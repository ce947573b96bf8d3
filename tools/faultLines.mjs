// Finds the lines of the code behind a fault that a phone's console names. Plain JavaScript, because it needs no package.
import { readdirSync, readFileSync } from 'node:fs';
import { SourceMap } from 'node:module';
import { basename, join } from 'node:path';

const [folder, ...report] = process.argv.slice(2);
const maps = readdirSync(folder, { recursive: true });

for (const [place, script, line, column] of report.join(' ').matchAll(/([\w-]+\.js):(\d+):(\d+)/g)) {
  const file = maps.find((path) => basename(path) === `${script}.map`);
  if (!file) {
    console.log(`${place}  This release has no such script`);
    continue;
  }
  const map = JSON.parse(readFileSync(join(folder, file), 'utf8'));
  const { originalSource, originalLine } = new SourceMap(map).findEntry(line - 1, column - 1);
  if (!originalSource) {
    console.log(`${place}  Code that the build adds, called by the next place`);
    continue;
  }
  const text = map.sourcesContent[map.sources.indexOf(originalSource)].split('\n')[originalLine];
  console.log(`${place}  ${originalSource.replace(/^(\.\.\/)+/, '')}:${originalLine + 1}  ${text.trim()}`);
}
