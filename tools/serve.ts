import { spawn } from 'node:child_process';
import { type FSWatcher, readdirSync, watch } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { root } from './build/sources.ts';
import { writeScreenIds } from './screenIds.mjs';

/** Builds in a process of its own, which reads every source again. Resolves to whether that worked. */
function build(): Promise<boolean> {
  // The editor knows a new page at once.
  writeScreenIds();
  const script = join(root, 'tools/build.ts');
  const building = spawn(process.execPath, [...process.execArgv, script, '--source-maps'], {
    stdio: 'inherit',
  });
  return new Promise((resolve) => building.on('exit', (code) => resolve(code === 0)));
}

let watchers: FSWatcher[] = [];
let hasChanged = false;
/** The demo bank's code has changed since it was started. */
let isBankOld = false;
// Until the app is there, a change only ends the wait for the next build.
let isBuilding = true;
watchSources();
while (!(await build())) {
  while (!hasChanged) await setTimeout(200);
  hasChanged = false;
  watchSources();
}
isBuilding = false;

// Enough to pay for whatever the app offers.
process.env.MAVRO_DEMO_BALANCE ??= '84250';
const { openDesk } = await import('../standin/bank/server.ts');
const port = Number(process.env.PORT ?? 8080);
const { address } = await openDesk(port).catch((error: NodeJS.ErrnoException) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Another program has port ${port}. Take the next one: PORT=${port + 1} npm start`);
  process.exit(1);
});
console.log(`Mavro is at ${address}`);

async function rebuild(): Promise<void> {
  hasChanged = true;
  if (isBuilding) return;
  isBuilding = true;
  while (hasChanged) {
    // Files are often saved together.
    await setTimeout(200);
    hasChanged = false;
    watchSources();
    await build();
  }
  if (isBankOld)
    console.log('The demo bank still answers as it did when you started it. Restart to change that.');
  isBuilding = false;
}

/** Watches the folders, since a file that is replaced takes its own watcher with it. */
function watchSources(): void {
  for (const watcher of watchers) watcher.close();
  const rooms = ['src', 'standin'].map((room) => join(root, room));
  const folders = rooms.flatMap((room) =>
    readdirSync(room, { recursive: true, withFileTypes: true })
      .filter((entry) => entry.isDirectory())
      .map((entry) => join(entry.parentPath, entry.name)),
  );
  watchers = [...rooms, ...folders].map((folder) =>
    watch(folder, () => {
      isBankOld ||= /(standin|src)[\\/]bank/.test(folder);
      void rebuild();
    }),
  );
}
