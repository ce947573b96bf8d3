import { icon, newSheet } from '../../kit/sheet/newSheet.ts';
import { guarded } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { retrieve } from '../../runtime/store.ts';
import { update } from '../../runtime/update.ts';
import type { ListDefinition } from './lists.ts';
import { type ListReply, rowsOfPage } from './requests.ts';

/** A part of the panel in which a customer chooses from a list of the bank. A page gets it on first use. */
function part(id: 'lovtitle' | 'lovheader' | 'tablebox'): HTMLElement {
  if (!document.getElementById('lovModal')) {
    const content = document.createElement('div');
    content.id = 'lovwindow';
    content.innerHTML = '<div id="lovheader"></div><div id="tablebox"></div>';
    const sheet = newSheet('lovModal', '', content);
    sheet.querySelector('h2')!.id = 'lovtitle';
    sheet.setAttribute('aria-labelledby', 'lovtitle');
  }
  return document.getElementById(id)!;
}

/** Names the panel after the field, or in a table after its column. */
function getLOVTitle(elementId: string): void {
  const cell = document.getElementById(elementId)?.closest('td');
  const heading = cell?.closest('table')?.tHead?.rows[0]?.cells[cell.cellIndex];
  const label = heading ?? document.getElementById(`${elementId}_lbl`);
  part('lovtitle').textContent = label?.textContent?.replaceAll('\n', '') ?? '';
}

function populatefilterfields(
  { columns, titles, filters }: ListDefinition,
  lovId: string,
  elementId: string,
): void {
  const { data, lov } = fernlight;
  const header = part('lovheader');
  header.replaceChildren();
  lov.filterFieldIDs = columns.filter((_, index) => filters[index] === 'Y');
  header.append(...lov.filterFieldIDs.map((column) => filterField(column, titles[columns.indexOf(column)])));
  if (lov.filterFieldIDs.length === 0) return;
  const search = document.createElement('button');
  update(search, {
    id: 'searchlovval',
    type: 'button',
    className: 'button button-secondary',
    title: 'Go',
  });
  search.innerHTML = `${icon('search')} Search`;
  search.onclick = () => lov.reQuery(lovId, elementId);
  header.append(search);
  if (retrieve('SERVER.VALIDATEDATA') !== 'true') return;
  for (const column of lov.filterFieldIDs) {
    data.setElemValue(`${column}Filter`, `${data.getElemValue(elementId)}%`);
  }
  lov.filterFieldValStr = lov.getreQueryFilterValues(lovId, elementId);
}

function filterField(column: string, title: string): HTMLElement {
  const field = document.createElement('label');
  field.className = 'field';
  field.innerHTML = '<span class="field-label"></span><span class="field-box"><input type="text"></span>';
  field.querySelector('.field-label')!.textContent = title;
  const input = field.querySelector('input')!;
  input.id = `${column}Filter`;
  input.placeholder = title;
  input.onkeydown = ({ key }) => {
    if (key === 'Enter') document.getElementById('searchlovval')?.click();
  };
  return field;
}

/** What the filters hold, with a bar after each text unless there is only one. */
function getreQueryFilterValues(lovId: string, elementId: string): string {
  const { app, data, lov } = fernlight;
  const values = lov.filterFieldIDs.map((column) => data.getElemValue(`${column}Filter`));
  const text = values.join('|') + (values.length > 1 ? '|' : '');
  const change = () => app.postGetreQueryFilterValues?.(lovId, elementId, text);
  return guarded('hook postGetreQueryFilterValues', change) ?? text;
}

/** Shows the page of the list that the bank sent last. */
function DisplayLov(): void {
  const { lov } = fernlight;
  const { fernlightLOVReqResponse: answer } = lov.queryresult;
  lov.totalpages = answer ? Number(answer.totalpages ?? 0) : 0;
  const box = part('tablebox');
  const table = document.createElement('table');
  table.className = 'lov-table';
  const width = lov.getLovTableWidth();
  if (width) table.style.minWidth = `${width}px`;
  const head = table.createTHead().insertRow();
  for (const label of lov.resultFieldLabels) {
    const cell = document.createElement('th');
    cell.textContent = label;
    head.append(cell);
  }
  const body = table.createTBody();
  rowsOfPage().forEach((_, index) => {
    const row = body.insertRow();
    for (const _column of lov.resultFieldColumns) row.insertCell();
    row.cells[0]?.append(document.createElement('button'));
    row.onclick = () => {
      lov[lov.isME ? 'returnMEtablerow' : 'returnrow'](index);
      globalThis.toggleLov();
    };
  });
  box.replaceChildren(pager(), table);
  lov.setvalues(lov.queryresult);
}

function pager(): HTMLElement {
  const { lov } = fernlight;
  const bar = document.createElement('div');
  bar.id = 'tabletitle';
  bar.className = 'lov-pager';
  bar.innerHTML = `
    <h3>Results</h3>
    <button type="button" id="prevpage" class="header-button" title="Previous">${icon('previous', 'Previous')}</button>
    <input id="pageno" inputmode="numeric" aria-label="Page">
    <span>/&nbsp;${lov.totalpages}</span>
    <button type="button" id="pagefrwdicon" class="button button-quiet">Go</button>
    <button type="button" id="nextpage" class="header-button" title="Next">${icon('next', 'Next')}</button>`;
  bar.querySelector('input')!.value = lov.currpage;
  bar.onclick = ({ target }) => {
    const button = (target as Element).closest('button');
    if (button?.id === 'prevpage') lov.prevpage();
    else if (button) lov.nextpage(button);
  };
  return bar;
}

/** Writes the cells, as text. */
function setvalues(reply: ListReply): void {
  const table = part('tablebox').querySelector('table');
  rowsOfPage(reply).forEach((record, index) => {
    fernlight.lov.resultFieldColumns.forEach((column, place) => {
      const cell = table?.tBodies[0].rows[index]?.cells[place];
      const target = cell?.querySelector('button') ?? cell;
      if (target) target.textContent = String(record[column] ?? '');
    });
  });
}

/** Share of the window, in percent, for each width class. */
const widths: Record<string, number> = {
  lcol1: 6.5,
  lcol2: 15,
  lcol3: 23.5,
  lcol4: 32,
  lcol5: 40.5,
  lcol6: 49,
  lcol7: 57.5,
  lcol8: 66.5,
  lcol9: 74.5,
  lcol10: 83.5,
  lcol11: 91.5,
  lcol12: 100,
};

/** In pixels; not a number for an unknown width class. */
function getLovTableWidth(): number {
  const { colclass, minwidth } = fernlight.lov;
  const least = Number.parseFloat(minwidth) * (minwidth.includes('px') ? 1 : 16);
  return Math.max((window.innerWidth * widths[colclass]) / 100, least || 0);
}

const lov = {
  getLOVTitle,
  populatefilterfields,
  getreQueryFilterValues,
  DisplayLov,
  setvalues,
  getLovTableWidth,
};
publish(fernlight.lov, lov);
declare module '../../runtime/namespace.ts' {
  interface ListOfValues extends Published<typeof lov> {}
}
declare global {
  var toggleLov: () => void;
}
