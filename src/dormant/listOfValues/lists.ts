import type { ElementDefinition } from '../../runtime/definition.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { update } from '../../runtime/update.ts';
import { isNull } from '../../runtime/values.ts';

/** A list that the bank keeps. Parallel to its columns are their titles, types and "Y" for a filter. */
export interface ListDefinition {
  columns: string[];
  titles: string[];
  dtypes: string[];
  filters: ('Y' | 'N')[];
  /** "Y" asks for the rows as soon as the list is opened. */
  querybydefault: 'Y' | 'N';
  sessionRequired: 'Y' | 'N';
}

/** What an element of a screen says about the list behind it. */
interface ListElement extends ElementDefinition {
  lovid: string;
  lovwidthclass?: string;
  lovminwidth?: string;
  /** Id of the element that takes a column's value, by column. */
  lovreturn?: Record<string, string>;
  /** Ids of the elements whose values the bank needs to find the rows. */
  lovbind?: string[];
}

/** An empty first entry still leaves its bar; empty entries after it leave nothing. */
const joined = (texts: string[]): string =>
  texts.map((text, index) => (isNull(text) ? '' : (index > 0 ? '|' : '') + text)).join('');

/** The id of an element in its definition; in a list the page's ids have the row's number. */
function idInDefinition(elementId: string): string {
  const { isME, gclickedRow } = fernlight.lov;
  return isME ? elementId.slice(0, -String(gclickedRow).length) : elementId;
}

export function listElement(elementId: string): ListElement | undefined {
  return fernlight.data.scrmetadata.elmsmap[idInDefinition(elementId)] as ListElement | undefined;
}

export function listOf(elementId: string): ListDefinition | undefined {
  return fernlight.data.lovs[listElement(elementId)?.lovid ?? ''];
}

/** Gets the service ready for the list behind an element. */
function lovDetails(elementId: string, containerId: string): void {
  const { data, lov } = fernlight;
  const isME = data.scrmetadata.containersmap[containerId]?.multirec === 'Y';
  const gclickedRow = isME ? elementId.slice(elementId.lastIndexOf('_')) : -1;
  update(lov, { isME, gclickedRow, currpage: '1', filterFieldValStr: '' });
  // Paging and late replies belong to the previous list.
  lov.lovrequest = undefined;
  const list = readDefinitions(elementId);
  if (!list) return;
  lov.populatefilterfields(list, listElement(elementId)!.lovid, elementId);
  lov.getLOVTitle(elementId);
}

export function readDefinitions(elementId: string): ListDefinition | undefined {
  const { lov } = fernlight;
  const element = listElement(elementId);
  const list = listOf(elementId);
  if (!element || !list) return undefined;
  lov.colclass = element.lovwidthclass ?? '';
  lov.minwidth = element.lovminwidth ?? '';
  lov.isSession = list.sessionRequired;
  lov.returnFieldColIDMap = element.lovreturn ?? {};
  lov.bindVariableIDs = element.lovbind ?? [];
  lov.populateResultSetFieldDetails(list);
  lov.bindVariableValueStr = lov.getBindValues();
  return list;
}

function populateResultSetFieldDetails({ columns, titles, dtypes }: ListDefinition): void {
  update(fernlight.lov, {
    resultFieldColumns: columns,
    resultFieldLabels: titles,
    resultFieldDatatypes: dtypes,
    resultFieldColumnstr: joined(columns),
    resultFieldDatatypestr: joined(dtypes),
  });
}

function getBindValues(): string {
  const { data, lov, plugin } = fernlight;
  const bound = (id: string): string => {
    if (id.toLowerCase() === 'user.lang') return plugin.language();
    const idInRow = id + lov.gclickedRow;
    return data.getElemValue(lov.isME && document.getElementById(idInRow) ? idInRow : id);
  };
  return joined(lov.bindVariableIDs.map(bound));
}

const lov = {
  isME: false,
  /** Ending of the ids in the row that the list was opened from; -1 outside lists. */
  gclickedRow: -1 as string | number,
  isSelectME: false,
  currpage: '1',
  totalpages: 0,
  filterFieldIDs: [] as string[],
  filterFieldValStr: '',
  resultFieldColumns: [] as string[],
  resultFieldLabels: [] as string[],
  resultFieldDatatypes: [] as string[],
  resultFieldColumnstr: '',
  resultFieldDatatypestr: '',
  bindVariableIDs: [] as string[],
  bindVariableValueStr: '',
  returnFieldColIDMap: {} as Record<string, string>,
  colclass: '',
  minwidth: '',
  isSession: 'N' as 'Y' | 'N',
  lovDetails,
  populateResultSetFieldDetails,
  getBindValues,
};
publish(fernlight.lov, lov);
declare module '../../runtime/namespace.ts' {
  interface ListOfValues extends Published<typeof lov> {}
  interface Data {
    lovs: Record<string, ListDefinition>;
  }
}
