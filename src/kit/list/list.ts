import { paintedIn } from '../../runtime/data/rowElements.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { ignoreDoubleTap } from '../../runtime/page/arriving.ts';
import { setText } from '../../runtime/page/text.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { isOutdated } from '../../shell/requests/records.ts';
import { fillField } from '../field/values.ts';

/** Narrows a list to what its search field holds, once that is long enough. */
export function searchList(list: ElementId, from: number, field: HTMLInputElement): void {
  const text = field.value.trim();
  // Every search begins with all records of the page, so the other lists show theirs in full again.
  for (const { id: other } of fernlight.data.scrmetadata.containers) {
    if (other === list) continue;
    fillField(`${other}_search`);
    sayFound(other, false);
  }
  const isSearch = text !== '' && text.length >= from;
  fernlight.util.searchRecords(list, isSearch ? text : '');
  sayFound(list, isSearch);
}

/** Says how many rows a search has found, also to customers who can't see them. */
export function sayFound(list: ElementId, isSearch: boolean): void {
  const { totalrecs } = fernlight.data.scrmetadata.containersmap[list];
  const found = totalrecs > 0 ? `${totalrecs} found` : 'Nothing found.';
  setText(`${list}_found`, isSearch ? found : '');
  document.getElementById(`${list}_found`)?.classList.toggle('unseen', totalrecs > 0);
  if (isSearch) hide(`fgp_${list}_empty`);
}

/** The record that a list shows in the row around a control: `recordOf<Payee>(row)` if the list holds payees. */
export function recordOf<Row>(control: Element): Row {
  const row = control.closest('[id^="fgp_"][rowno]');
  return (row && paintedIn(row)) as Row;
}

/**
 * Shows these records in a list of the page, and in no other list with the same node. A search continues in them.
 * Without records, the list says that they couldn't be fetched. They may arrive after the customer has moved on, or
 * while the page is on its way back: if the list isn't there, nothing happens.
 */
export function fillList(id: ElementId, records: object[] | undefined): void {
  if (!records) {
    listFailed(id);
    return;
  }
  const { data } = fernlight;
  const container = data.scrmetadata.containersmap[id];
  if (!container) return;
  const [node] = container.nodes;
  data.scrdata[node] = records;
  // The next search begins with them.
  delete data.scrdatabackup[node];
  data.getContainerData(id, 0, 'C');
  const search = document.getElementById(`${id}_search`) as HTMLInputElement | null;
  if (search?.value) search.dispatchEvent(new Event('input', { bubbles: true }));
  else sayFound(id, !search && records.length > 0);
  growAtEnd(id);
}

const watchers = new WeakMap<Element, IntersectionObserver>();

/** Shows the next rows of a `long` list whenever the customer nears its end. */
function growAtEnd(id: string): void {
  const end = document.getElementById(`fgp_${id}_end`);
  if (!end) return;
  watchers.get(end)?.disconnect();
  const watcher = new IntersectionObserver((sights) => {
    const container = fernlight.data.scrmetadata.containersmap[id];
    if (!sights.some(({ isIntersecting }) => isIntersecting)) return;
    if (!container || container.currpage >= container.totalpages) return;
    fernlight.data.changePage(id, 'N');
    // The observer only reports changes, and the end may still be near.
    watcher.unobserve(end);
    watcher.observe(end);
  });
  watcher.observe(end);
  watchers.set(end, watcher);
}

/**
 * Removes the records of an earlier request. The list doesn't say that it is empty, as new ones may be on their way.
 */
export function clearList(id: ElementId): void {
  fillList(id, []);
  hide(`fgp_${id}_empty`);
}

/**
 * Says that a list couldn't be fetched. Records already shown stay, unless an order may have changed them. Records that
 * still arrive remove the notice.
 */
export function listFailed(id: ElementId): void {
  if (fernlight.data.scrmetadata.containersmap[id]?.totalrecs && !isOutdated()) return;
  clearList(id);
  show(`fgp_${id}_failed`);
}

/**
 * Fetches a record of the bank again for lists of the page. Customers can already look for theirs while the bank
 * answers, and keep them if it doesn't.
 */
export async function renewLists<Options>(
  lists: ElementId[],
  record: { known(): unknown[] | undefined; renew(options: Options): Promise<unknown[] | undefined> },
  paint: () => void,
  options: Options,
): Promise<void> {
  const isKnown = () => !!record.known()?.length;
  const shown = isKnown() && JSON.stringify(record.known());
  if (shown) paint();
  // A list that couldn't be fetched isn't an empty one.
  if ((await record.renew(options)) || isKnown()) {
    paint();
    // Another row may have moved under the customer's finger.
    if (shown && shown !== JSON.stringify(record.known())) ignoreDoubleTap();
  } else for (const list of lists) listFailed(list);
}

publish(fernlight.app, { searchList });
