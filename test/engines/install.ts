/*
 * Provides two browsers for the tests: WebKit from the system's packages, and an old Chromium
 * unpacked from an npm package into the build folder. What is already there is left alone, so
 * later runs cost only the checks. WebKit comes first, and a command that fails throws, which ends
 * the whole installation.
 */
import { execFileSync, spawnSync } from 'node:child_process';
import { existsSync, mkdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { brotliDecompressSync } from 'node:zlib';
import { root } from '../../tools/build/sources.ts';

export const oldChromiumFolder = join(root, 'build/chromium80');
const oldChromiumPackages = ['chrome-aws-lambda@2.1.1', 'puppeteer-core@2.1.1'];

/** Gets the browsers that no developer has: the engine of iPhones, and the oldest Chromium. */
export default function installEngines(): void {
  installWebKit();
  // The program is the last file that `installOldChromium` writes, so an installation that broke
  // off earlier is started again.
  if (!existsSync(join(oldChromiumFolder, 'browser/chromium'))) installOldChromium();
}

function installWebKit(): void {
  const isThere = (program: string) => spawnSync('which', [program]).status === 0;
  if (isThere('WebKitWebDriver') && isThere('Xvfb')) return;
  // Only root can install packages. Where `getuid` doesn't exist, as on Windows, the comparison
  // fails too, and the error says what to install by hand.
  if (process.getuid?.() !== 0 || !isThere('apt-get')) {
    throw new Error('Install WebKitWebDriver and Xvfb (Debian: sudo apt-get install webkit2gtk-driver xvfb)');
  }
  console.log('Installing WebKit ...');
  execFileSync('apt-get', ['update'], { stdio: 'inherit' });
  const packages = ['webkit2gtk-driver', 'xvfb', 'libnss3'];
  execFileSync('apt-get', ['install', '-y', '--no-install-recommends', ...packages], { stdio: 'inherit' });
}

function installOldChromium(): void {
  console.log('Installing Chromium 80 ...');
  mkdirSync(oldChromiumFolder, { recursive: true });
  // With a package.json of its own, the folder is where npm installs, instead of a project above
  // it.
  writeFileSync(join(oldChromiumFolder, 'package.json'), '{ "private": true }');
  const install = ['install', '--ignore-scripts', '--no-audit', '--no-fund', ...oldChromiumPackages];
  execFileSync('npm', install, { cwd: oldChromiumFolder, stdio: 'inherit' });
  const browser = join(oldChromiumFolder, 'browser');
  const graphics = join(browser, 'swiftshader');
  mkdirSync(graphics, { recursive: true });
  execFileSync('tar', ['x', '-C', graphics], { input: unpack('swiftshader.tar') });
  // The mode makes the unpacked file executable.
  writeFileSync(join(browser, 'chromium'), unpack('chromium'), { mode: 0o755 });
}

function unpack(name: string): Buffer {
  return brotliDecompressSync(
    readFileSync(join(oldChromiumFolder, `node_modules/chrome-aws-lambda/bin/${name}.br`)),
  );
}
