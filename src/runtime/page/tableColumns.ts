import { guarded, runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';

const defaultWidths = { cellminwidth: '30px', cellmaxwidth: '9999px' };

/** The browser shares out a table's width; a header cell may set the bounds of its column. */
function resizeTable(container: string): void {
  const cells = document.querySelectorAll<HTMLElement>(`#fgp_${container}_table tr:first-child > *`);
  for (const cell of cells) {
    cell.style.minWidth = columnWidth(cell, 'cellminwidth');
    cell.style.maxWidth = columnWidth(cell, 'cellmaxwidth');
  }
}

function columnWidth(cell: HTMLElement, bound: keyof typeof defaultWidths): string {
  return `${Number.parseFloat(cell.getAttribute(bound) || defaultWidths[bound])}px`;
}

function resizeTables(): void {
  const { app, data, util } = fernlight;
  if (runHook(app, 'preResizeTables')) {
    for (const { id, type } of data.scrmetadata.containers) {
      if (type === 'TABLE') guarded(`columns of ${id}`, () => util.resizeTable(id));
    }
  }
  runHook(app, 'postResizeTables');
}

const util = { resizeTable, resizeTables, setTableWidthDetails: (): void => fernlight.util.resizeTables() };
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
}
