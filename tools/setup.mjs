// Makes a fresh machine ready: packages always, a Chromium when the caller asks for one.
// Plain JavaScript, because it runs before any package is there.
import { execFileSync, spawnSync } from 'node:child_process';
import { copyFileSync, existsSync, readFileSync } from 'node:fs';

const wanted = 'package-lock.json';
const installed = 'node_modules/.installed-lock.json';

if (!existsSync(installed) || readFileSync(installed, 'utf8') !== readFileSync(wanted, 'utf8')) {
  console.log('Installing packages ...');
  execFileSync('npm', ['ci', '--no-audit', '--no-fund'], { stdio: 'inherit' });
  copyFileSync(wanted, installed);
}

if (process.argv[2] === 'chromium') {
  const { findChromium } = await import('./chromium.mjs');
  if (!findChromium()) installChromium();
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
