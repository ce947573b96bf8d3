import { createHash } from 'node:crypto';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Gives the app's pages their content security policy. Markup that gets past the app's own checks still can't run anything:
 * the customer's PIN and the phone are only a call away.
 */
export function addPolicy(outdir: string): void {
  const policy = [
    // The bank, the map, billers and insurers have servers of their own.
    `default-src 'self' https: data:`,
    `script-src 'self' ${hashes(join(outdir, 'scripts/dormant'))}`,
    // The bank's statements bring their own styles.
    `style-src 'self' 'unsafe-inline'`,
    `object-src 'none'; base-uri 'none'; form-action 'self'`,
  ].join('; ');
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
