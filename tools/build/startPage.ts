/*
 * Builds the start page's HTML as one string, with the kept pieces and the icons already in it.
 * `startPage` renders each piece, then waits for `iconSymbols`, which reads the icon files in
 * parallel and wraps them in one hidden SVG. An icon file that can't be read rejects the whole
 * page.
 */
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { keptPieces } from '../../src/kit/page/keptPieces.tsx';
import { icons } from '../../src/theme/icons.ts';
import { render } from './render.ts';
import { root } from './sources.ts';

/** The one page that stays: it holds the two page areas, the busy indicator and the shared scripts. */
export async function startPage(): Promise<string> {
  // The content of a `template` is inert: the browser parses it, but neither displays it nor finds
  // its elements in a search of the document.
  const pieces = Object.entries(keptPieces).map(
    ([name, piece]) => `<template data-piece="${name}">${render('', piece).markup}</template>`,
  );
  return `<!doctype html>
<html lang="en">
<head>
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1, viewport-fit=cover, interactive-widget=resizes-content">
<meta name="theme-color" content="#faf8f3">
<meta name="format-detection" content="telephone=no">
<title>Mavro</title>
<link rel="icon" href="data:,">
<link rel="preload" href="../styles/QZR/anek-devanagari-latin-wght-normal.woff2" as="font" type="font/woff2" crossorigin>
<link rel="stylesheet" href="../styles/mavro.css">
<script src="../scripts/fernlight/start.js" defer></script>
</head>
<body>
${await iconSymbols()}
${pieces.join('')}
<div id="pt-main">
<div id="page_1" class="pt-page"></div>
<div id="page_2" class="pt-page pt-page-current"></div>
</div>
<div id="vylloader" class="busy dispnone" popover="manual" role="status"><span class="busy-mark dispnone"><span class="unseen">Please wait</span></span></div>
</body>
</html>
`;
}

/** The icons as symbols for the start page. */
async function iconSymbols(): Promise<string> {
  const symbols = await Promise.all(
    Object.entries(icons).map(async ([name, file]) => {
      const svg = await readFile(join(root, `node_modules/lucide-static/icons/${file}.svg`), 'utf8');
      // Keeps what stands between the opening `svg` tag and the last closing one: `<svg
      // width="24"><path/></svg>` gives `<path/>`. The search for `>` begins at `<svg`, so a
      // comment before the tag does no harm. The tag's own attributes are lost, and only the view
      // box is written anew below.
      const shapes = svg.slice(svg.indexOf('>', svg.indexOf('<svg')) + 1, svg.lastIndexOf('</svg>'));
      return `<symbol id="icon-${name}" viewBox="0 0 24 24">${shapes.replace(/\s+/g, ' ').trim()}</symbol>`;
    }),
  );
  return `<svg class="dispnone" aria-hidden="true">${symbols.join('')}</svg>`;
}
