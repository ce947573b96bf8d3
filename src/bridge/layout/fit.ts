import { guiutils, publish } from '../../runtime/namespace.ts';

/** Keeps the field that the customer types into in sight when the keyboard takes half of the window. */
export function keepFieldInSight(): void {
  const field = document.activeElement;
  if (field?.matches('input, select, textarea')) field.scrollIntoView({ block: 'nearest' });
}

const nothing = (): void => {};

// Pages, rows and lists fit the window without help. Callers of the old functions get no error.
const layout = {
  readjustHeight: nothing,
  carouselSize: nothing,
  equalizeColumns: nothing,
  uniformLaf: nothing,
  initCarousels: nothing,
  initDraggables: nothing,
  handleFernlightContainers: nothing,
};
publish(guiutils, layout);
declare module '../../runtime/namespace.ts' {
  interface GuiUtils extends Published<typeof layout> {}
}
