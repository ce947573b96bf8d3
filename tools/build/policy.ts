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

/**
 * If the app's address has no host, as at `file:`, an iPhone takes every `https:` server for the app's own. A second policy
 * then says where scripts may come from. The first one still holds, so this one needn't refuse anything else.
 */
const withoutHost = `location.host || document.write('<meta http-equiv="content-security-policy" content="script-src ' + location.protocol + " 'unsafe-inline' 'unsafe-eval'\\">")`;

function addPolicy(page: string, scripts: string): void {
  const policy = `script-src ${scripts} ${hashOf(withoutHost)}; object-src 'none'; base-uri 'none'; form-action 'self'`;
  const tag = `<meta http-equiv="content-security-policy" content="${policy}">\n<script>${withoutHost}</script>`;
  writeFileSync(page, readFileSync(page, 'utf8').replace('<meta charset="utf-8">', `$&\n${tag}`));
}

/** Dormant services run within the call that asks for them, as no script from an address can. */
function hashes(folder: string): string {
  return readdirSync(folder)
    .map((file) => hashOf(readFileSync(join(folder, file))))
    .join(' ');
}

const hashOf = (script: string | Buffer) =>
  `'sha256-${createHash('sha256').update(script).digest('base64')}'`;
