// Makes a fresh machine ready: packages and the screens' names always, a Chromium when the caller asks for one.
// Plain JavaScript, because it runs before any package is there.
import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, readFileSync } from 'node:fs';
import { writeScreenIds } from './screenIds.mjs';

if (!isInstalled()) {
  console.log('Installing packages ...');
  // On Windows npm is a script, which needs a shell. Build machines often leave out what only development needs: here, all.
  execFileSync('npm', ['ci', '--include=dev', '--no-audit', '--no-fund'], { stdio: 'inherit', shell: true });
}

writeScreenIds();

if (process.argv[2] === 'chromium') {
  const { findChromium } = await import('./chromium.mjs');
  if (!findChromium()) installChromium();
}

/** Compares what npm has installed last with what is wanted. Packages for other systems are optional. */
function isInstalled() {
  const list = 'node_modules/.package-lock.json';
  if (!existsSync(list)) return false;
  const installed = readPackages(list);
  return Object.entries(readPackages('package-lock.json')).every(
    ([path, { version, optional }]) => !path || optional || installed[path]?.version === version,
  );
}

function readPackages(list) {
  return JSON.parse(readFileSync(list, 'utf8')).packages;
}

function installChromium() {
  const isRoot = process.getuid?.() === 0;
  if (!isRoot || spawnSync('apt-get', ['--version']).status !== 0) {
    console.error(
      'No Chromium found. Install it with your package manager (Debian: sudo apt-get install chromium), ' +
        'or set CHROMIUM to the path of one.',
    );
    process.exit(1);
  }
  console.log('Installing Chromium ...');
  execFileSync('apt-get', ['update'], { stdio: 'inherit' });
  execFileSync('apt-get', ['install', '-y', '--no-install-recommends', 'chromium-headless-shell'], {
    stdio: 'inherit',
  });
}
