import { fernlight, publish } from '../namespace.ts';

/** Points the style sheets that lie directly in a theme's folder at the theme in force. */
function changeStyleTheme(): void {
  const theme = fernlight.plugin.getCurrentTheme();
  if (!theme) return;
  for (const link of document.querySelectorAll<HTMLLinkElement>('link[rel=stylesheet]')) {
    const address = link.getAttribute('href') ?? '';
    const folder = address.match(/(?:^|\/)styles\/([^/]+)\/[^/]+$/)?.[1];
    if (folder && folder !== theme)
      link.href = address.replace(`styles/${folder}/`, () => `styles/${theme}/`);
  }
}

const util = { changeStyleTheme };
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
}
