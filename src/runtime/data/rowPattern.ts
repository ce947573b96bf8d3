import type { Container, ElementDefinition } from '../definition.ts';
import { fernlight } from '../namespace.ts';
import { getRowElement, nestedLists } from './rowElements.ts';

/** The first row of a list as the pattern of the others. It takes on each row's number and values in turn. */
interface RowPattern {
  list: HTMLElement;
  element: HTMLElement;
  /** The attributes that carry the row's number, split at the number. */
  numbered: { attribute: Attr; pieces: string[]; before: string }[];
  bound: Map<ElementDefinition, HTMLElement>;
}

const numberInAttribute = /_0(?=$|["' _])/;

export function rowPattern(container: Container): RowPattern | null {
  const first = getRowElement(container.id, 0);
  if (!first?.parentElement) return null;
  const element = first.cloneNode(true) as HTMLElement;
  // The lists inside the rows exist once, in the current one.
  for (const list of nestedLists(element, container)) list.remove();
  element.removeAttribute('style');
  element.removeAttribute('data-pos');
  element.classList.remove('viewhidden', 'dispnone', 'selected');
  for (const box of element.querySelectorAll('input')) box.checked = false;

  const bound = new Map<ElementDefinition, HTMLElement>();
  for (const definition of container.elms) {
    const id = fernlight.data.getID(definition.node, definition.name, 0);
    const target = element.querySelector<HTMLElement>(`[id="${CSS.escape(id)}"]`);
    if (!target) continue;
    bound.set(definition, target);
    fernlight.data.setObjValue(target, '');
  }
  return { list: first.parentElement, element, numbered: numberedAttributes(element), bound };
}

function numberedAttributes(row: HTMLElement): RowPattern['numbered'] {
  const attributes = [row, ...row.querySelectorAll('*')].flatMap((element) => [...element.attributes]);
  return attributes.flatMap((attribute) => {
    const { name, value } = attribute;
    if (name === 'rowno') return value === '0' ? [{ attribute, pieces: ['', ''], before: '' }] : [];
    const pieces = value.split(numberInAttribute);
    return pieces.length > 1 ? [{ attribute, pieces, before: '_' }] : [];
  });
}

/** A copy of the pattern with its current values, as the given row. */
export function copyRow({ element, numbered }: RowPattern, row: number): HTMLElement {
  for (const { attribute, pieces, before } of numbered) attribute.value = pieces.join(before + row);
  return element.cloneNode(true) as HTMLElement;
}
