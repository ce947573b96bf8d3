import { placeOf } from '../../runtime/data/rowElements';
import type { DataRecord } from '../../runtime/data/tree';
import { fernlight, publish } from '../../runtime/namespace';

/** Narrows a list to what its search field holds. */
function searchList(list: string, field: HTMLInputElement): void {
  fernlight.util.searchRecords(list, field.value.trim());
}

/** The record that a list shows in the row around a control. */
export function recordOf(control: Element): DataRecord | null {
  const row = control.closest('[id^="fgp_"][rowno]');
  if (!row) return null;
  const { data } = fernlight;
  const { container, row: number } = placeOf(row);
  const [node] = data.scrmetadata.containersmap[container].nodes;
  return data.getDataPointer(node, data.getDataRec(container, number));
}

const app = { searchList };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../../runtime/namespace' {
  interface App extends Published {}
}
