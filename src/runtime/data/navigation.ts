import type { Container } from '../definition.ts';
import { runHook } from '../hooks.ts';
import { fernlight, publish } from '../namespace.ts';
import { placeOf } from './rowElements.ts';

/** Next, previous, first, last, or the one that the customer named. */
type Move = 'N' | 'P' | 'F' | 'L' | 'S';

const containerOf = (id: string): Container => fernlight.data.scrmetadata.containersmap[id];

/** The whole number in an input, or `otherwise` if the page has no such input. */
function numberIn(id: string, otherwise: number): number {
  return document.getElementById(id) ? Number.parseInt(fernlight.data.getElemValue(id), 10) : otherwise;
}

/** Makes the record of a tapped row current. What the tap did to the row's boxes survives the painting. */
function rowClicked(row: Element): void {
  const { app, data } = fernlight;
  const place = placeOf(row);
  const container = containerOf(place.container);
  const isWanted = runHook(app, 'preRowClicked', place.container, place.row);
  // The rows of a list that was never painted are the screen's own and show no records.
  if (isWanted && container?.currpage > 0) {
    const boxes = [...row.querySelectorAll<HTMLInputElement>('input[type=checkbox], input[type=radio]')];
    const ticked = boxes.map((box) => box.checked);
    const record = data.getDataRec(place.container, place.row);
    if (record !== container.currrec) {
      data.goToRecord(place.container, record, 'N');
      data.appendnestList(place.container, place.row);
    }
    boxes.forEach((box, index) => {
      if (box.checked !== ticked[index]) box.checked = ticked[index];
    });
  }
  runHook(app, 'postRowClicked', place.container, place.row);
}

function changePage(id: string, move: Move, element?: Element): void {
  const { app, data } = fernlight;
  if (runHook(app, 'preChangePage', id, move, element)) {
    const { currpage, totalpages, pagesize } = containerOf(id);
    const page = { N: currpage + 1, P: currpage - 1, F: 1, L: totalpages, S: chosenPage(id, element) }[move];
    if (page >= 1 && page <= totalpages && page !== currpage) {
      data.goToRecord(id, (page - 1) * pagesize, 'P');
    }
  }
  runHook(app, 'postChangePage', id, move, element);
}

function chosenPage(id: string, button?: Element): number {
  const { currpage, paginationstyle } = containerOf(id);
  return numberIn((paginationstyle === 'PAGE2' && button?.id) || `fgp_${id}_cp`, currpage);
}

function changeRow(id: string, move: Move): void {
  const { app, data } = fernlight;
  if (runHook(app, 'preChangeRow', id, move)) {
    const { currrec, totalrecs } = containerOf(id);
    const chosen = numberIn(`fgp_${id}_cr`, currrec + 1) - 1;
    const record = { N: currrec + 1, P: currrec - 1, F: 0, L: totalrecs - 1, S: chosen }[move];
    if (record >= 0 && record < totalrecs && record !== currrec) data.goToRecord(id, record, 'N');
  }
  runHook(app, 'postChangeRow', id, move);
}

/** A tap on a row makes its record current before the screen's own operation runs. */
export function listenToRows(): void {
  document.addEventListener(
    'click',
    (event) => {
      const row = (event.target as Element).closest?.('[id^="fgp_"][rowno]');
      if (!row) return;
      fernlight.data.selectRow(row, event);
      fernlight.data.rowClicked(row);
    },
    true,
  );
}

const data = { rowClicked, changePage, changeRow };
publish(fernlight.data, data);
declare module '../namespace.ts' {
  interface Data extends Published<typeof data> {}
}
