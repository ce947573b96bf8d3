import { execFile } from 'node:child_process';
import { once } from 'node:events';
import { type FSWatcher, readdirSync, watch } from 'node:fs';
import { join } from 'node:path';
import { setTimeout } from 'node:timers/promises';
import { buildApp } from './build/app.ts';
import { root } from './build/sources.ts';
import { writeScreenIds } from './screenIds.mjs';

/** Aborted by the next change of a source. */
let sources = new AbortController();
let watchers: FSWatcher[] = [];
/** The demo bank's code has changed since it was started. */
let isBankOld = false;
let isOpen = false;

while (true) {
  // Files are often saved together.
  do {
    sources = new AbortController();
    try {
      watchSources();
    } catch (error) {
      // A folder has gone while it was read, as when an area is deleted or another branch checked out.
      if ((error as NodeJS.ErrnoException).code !== 'ENOENT') throw error;
      sources.abort();
    }
    await setTimeout(100);
  } while (sources.signal.aborted);
  const { signal } = sources;
  const changed = once(signal, 'abort');
  // The editor knows a new page at once.
  writeScreenIds();
  if (await buildApp()) {
    if (!isOpen) await openServer();
    void check(signal);
  }
  await changed;
}

async function openServer(): Promise<void> {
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
  isOpen = true;
}

/** Says what is wrong in the app that is shown already, unless its sources have changed by then. */
async function check(signal: AbortSignal): Promise<void> {
  const tools = [['node_modules/typescript/bin/tsc'], [...process.execArgv, 'tools/check.ts']];
  const reports = tools.map(
    (tool) =>
      new Promise<boolean>((resolve) => {
        execFile(process.execPath, tool, { cwd: root, signal }, (error, output, errors) => {
          if (!signal.aborted) process.stdout.write(output + errors);
          resolve(!error);
        });
      }),
  );
  const hasPassed = (await Promise.all(reports)).every(Boolean);
  if (signal.aborted) return;
  if (hasPassed) console.log('No faults found');
  if (isBankOld)
    console.log('The demo bank still answers as it did when you started it. Restart to change that.');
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
      isBankOld ||= isOpen && /(standin|src)[\\/]bank/.test(folder);
      sources.abort();
    }),
  );
}
