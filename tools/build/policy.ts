import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Lets the app's pages run no scripts but the app's own. Markup that gets past the app's own checks still can't run anything:
 * the customer's PIN and the phone are only a call away. Pictures, styles and servers may have any address: the bank and the
 * container choose them.
 */
export function addPolicy(outdir: string): void {
  const scripts = `script-src 'self' ${hashes(join(outdir, 'scripts/dormant'))}`;
  const policy = `${scripts}; object-src 'none'; base-uri 'none'; form-action 'self'`;
  for (const name of ['fernlightfirstpage', 'Map']) {
    const file = join(outdir, `screens/${name}.html`);
    const tag = `<meta http-equiv="content-security-policy" content="${policy}">`;
    writeFileSync(file, readFileSync(file, 'utf8').replace('<meta charset="utf-8">', `$&\n${tag}`));
  }
}

/** Dormant services run within the call that asks for them, as no script from an address can. */
function hashes(folder: string): string {
  const scripts = readdirSync(folder).map((file) => readFileSync(join(folder, file)));
  return scripts.map((text) => `'sha256-${createHash('sha256').update(text).digest('base64')}'`).join(' ');
}
