import { guiutils, publish } from '../../runtime/namespace.ts';

/** The keyboard has taken half of the window: the field that the customer types into stays in sight. */
export function keepFieldInSight(): void {
  const field = document.activeElement;
  if (field?.matches('input, select, textarea')) field.scrollIntoView({ block: 'nearest' });
}

const nothing = (): void => {};

// Pages, rows and lists fit themselves to the window. Who still asks for it by name gets no error.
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
type Published = typeof layout;
declare module '../../runtime/namespace.ts' {
  interface GuiUtils extends Published {}
}
