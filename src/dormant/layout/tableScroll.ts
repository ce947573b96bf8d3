import { guiutils, publish, uibase } from '../../runtime/namespace.ts';

/** How far a table with a frozen column and a frozen row has been moved. */
interface TableScroll {
  myCol: number;
  myRow: number;
}

function scrollOf(table: HTMLElement): TableScroll {
  uibase.tableScroll[table.id] ??= { myCol: 0, myRow: 0 };
  return uibase.tableScroll[table.id];
}

/** Keeps a position between the frozen one and the last. A position between them doesn't change. */
function clamp(current: number, reached: number, frozen: number, last: number): number {
  if (reached <= frozen) return frozen;
  return reached >= last ? last : current;
}

/** The first link of a table's arrows leads back, the last one forward. */
function showArrows(arrows: Element | null | undefined, back: boolean, on: boolean): void {
  const links = [...(arrows?.querySelectorAll('a') ?? [])];
  links.at(0)?.classList.toggle('dispnone', !back);
  links.at(-1)?.classList.toggle('dispnone', !on);
}

function isDisplayed(element: Element | undefined): boolean {
  return element !== undefined && element.getClientRects().length > 0;
}

function validateLeftRight(table: HTMLTableElement, reached: number, frozen: number): void {
  const cells = [...table.rows[0].cells];
  const scroll = scrollOf(table);
  scroll.myCol = clamp(scroll.myCol, reached, frozen, cells.length - 1);
  const arrows = table.previousElementSibling;
  const edge = arrows?.previousElementSibling?.getBoundingClientRect().left ?? Number.POSITIVE_INFINITY;
  showArrows(arrows, !isDisplayed(cells[frozen]), cells.at(-1)!.getBoundingClientRect().right >= edge);
}

function validateTopDown(table: HTMLTableElement, reached: number, frozen: number): void {
  const rows = [...table.rows];
  const scroll = scrollOf(table);
  scroll.myRow = clamp(scroll.myRow, reached, frozen, rows.length - 1);
  const before = table.previousElementSibling;
  const edge = (before?.getBoundingClientRect().top ?? Number.POSITIVE_INFINITY) - 5;
  const isCut = rows.at(-1)!.getBoundingClientRect().top >= edge;
  showArrows(before?.previousElementSibling, !isDisplayed(rows[frozen]), isCut);
}

/** Marks the row and the column of the cell under the pointer. */
function handleHover({ id }: { id: string }): void {
  const table = document.getElementById(`fgp_${id}_table`);
  if (!(table instanceof HTMLTableElement)) return;
  const mark = (event: Event): void => {
    const cell = (event.target as Element).closest('td, th') as HTMLTableCellElement | null;
    for (const one of table.querySelectorAll<HTMLTableCellElement>('td, th')) {
      const beside = one.parentElement === cell?.parentElement || one.cellIndex === cell?.cellIndex;
      one.classList.toggle('nwhover', event.type === 'pointerover' && beside);
    }
  };
  table.onpointerover = table.onpointerout = mark;
}

publish(guiutils, { validateLeftRight, validateTopDown, handleHover });
publish(uibase, { tableScroll: {} });
declare module '../../runtime/namespace.ts' {
  interface UiBase {
    tableScroll: Record<string, TableScroll>;
  }
}
