/** Lays something of the phone's own above the app, out of reach of the app's styles. */
export function showAbove(style: string, content: Node[], mode: ShadowRootMode): HTMLElement {
  const host = document.createElement('aside');
  host.popover = 'manual';
  const sheet = document.createElement('style');
  sheet.textContent = style;
  host.attachShadow({ mode }).append(sheet, ...content);
  document.documentElement.append(host);
  // In browsers without popovers, the fixed position is enough.
  host.showPopover?.();
  return host;
}

export function element(tag: string, text = '', more: object = {}): HTMLElement {
  return Object.assign(document.createElement(tag), { textContent: text }, more);
}
