/** By the element that offers the choice, so that a record disappears with its page. */
const chosen = new WeakMap<Element, object>();

export function setChosen(chooser: Element, record: object | undefined): void {
  if (record) chosen.set(chooser, record);
  else chosen.delete(chooser);
}

/** The record of the selected card. Requests take their values from here, never from its text. */
export function chosenRecord<Item extends object>(chooserId: ElementId): Item | undefined {
  const chooser = document.getElementById(chooserId);
  return chooser ? (chosen.get(chooser) as Item | undefined) : undefined;
}
