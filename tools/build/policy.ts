import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Lets the app's pages run no scripts but the app's own. Markup that gets past the app's own checks still can't run anything:
 * the customer's PIN and the phone are only a call away. Pictures, styles and servers may have any address: the bank and the
 * container choose them. Frames too, as some containers are called by one with a scheme of their own.
 */
export function addPolicies(outdir: string): void {
  addPolicy(join(outdir, 'screens/Map.html'), "'self'");
  addPolicy(
    join(outdir, 'screens/fernlightfirstpage.html'),
    `'self' ${hashes(join(outdir, 'scripts/dormant'))}`,
  );
}

function addPolicy(page: string, scripts: string): void {
  const policy = `script-src ${scripts}; object-src 'none'; base-uri 'none'; form-action 'self'`;
  const tag = `<meta http-equiv="content-security-policy" content="${policy}">`;
  writeFileSync(page, readFileSync(page, 'utf8').replace('<meta charset="utf-8">', `$&\n${tag}`));
}

/** Dormant services run within the call that asks for them, as no script from an address can. */
function hashes(folder: string): string {
  const scripts = readdirSync(folder).map((file) => readFileSync(join(folder, file)));
  return scripts.map((text) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`).join(' ');
}
