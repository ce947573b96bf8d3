import type { DataRecord } from '../../runtime/data/tree.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';

type FieldType = 'STRING' | 'NUMBER' | 'INTEGER' | 'DATE';

/** Where a chart's points come from, as its container says. */
export interface DataSetParameters {
  xaxisnode: string;
  xid: string;
  /** "DISTINCT" gives records with the same x value one point. */
  xaxisfunction?: string;
  yaxisnode: string;
  yid: string;
  ydtyp: FieldType;
  yaxisfunction?: string;
  xgroupby?: string[];
  xfilter?: Filter[];
  yfilter?: Filter[];
}

interface Filter {
  id: string;
  dtyp: FieldType;
  val: string;
}

interface Point {
  type: string;
  val: number;
  noofrecs: number;
}

interface DataSet {
  id: string;
  data: Point[];
  /** The index of the point for each x value. */
  xdistarray: Map<string, number>;
}

/** An amount as the bank or the customer writes it, as a number. */
export function convertAmt(amount: unknown): number | undefined {
  return amount === undefined || amount === null
    ? undefined
    : Number.parseFloat(String(amount).replaceAll(',', ''));
}

/** A field's value; amounts as numbers. */
export function getVal(record: DataRecord | null, field: string, type: string): unknown {
  if (!record) return 0;
  return type === 'NUMBER' ? convertAmt(record[field]) : record[field];
}

function recordRequired(record: DataRecord, filters: Filter[] = []): boolean {
  return filters.every(({ id, val }) => String(record[id] ?? '') === val);
}

const newSet = (id: string): DataSet => ({ id, data: [], xdistarray: new Map() });

/** The set that a record belongs to, created if it is missing. */
function getXGroupIndex(
  isGrouped: boolean,
  { xgroupby = [] }: DataSetParameters,
  record: DataRecord,
  groups: Map<string, number>,
  sets: DataSet[],
): number {
  const id = isGrouped ? xgroupby.map((field) => record[field]).join('|') : '';
  const known = groups.get(id);
  if (known !== undefined) return known;
  groups.set(id, sets.push(newSet(id)) - 1);
  return sets.length - 1;
}

function getDataArrayIndex(
  { xaxisfunction }: DataSetParameters,
  sets: DataSet[],
  set: number,
  x: string,
): number {
  const { data, xdistarray } = sets[set];
  const known = xaxisfunction === 'DISTINCT' ? xdistarray.get(x) : undefined;
  if (known !== undefined) return known;
  xdistarray.set(x, data.push({ type: x, val: 0, noofrecs: 0 }) - 1);
  return data.length - 1;
}

/** Adds the records of the y node to a point. */
function prepareYData(parameters: DataSetParameters, point: Point): void {
  const { data } = fernlight;
  const { yaxisnode, yfilter } = parameters;
  for (let index = 0; index < data.getNoOfRecs(yaxisnode); index += 1) {
    const record = data.getDataPointer(yaxisnode, index);
    if (record && recordRequired(record, yfilter)) addRecord(parameters, point, record);
  }
}

function addRecord({ yid, ydtyp, yaxisfunction }: DataSetParameters, point: Point, record: DataRecord): void {
  const value = Number(getVal(record, yid, ydtyp)) || 0;
  point.noofrecs += 1;
  const { val, noofrecs } = point;
  // Rounds away what binary fractions leave behind, as in 0.1 + 0.2.
  const exact = (number: number) => Number(number.toPrecision(14));
  if (yaxisfunction === 'SUM') point.val = exact(val + value);
  else if (yaxisfunction === 'AVERAGE') point.val = exact(val + (value - val) / noofrecs);
  else if (yaxisfunction === 'MIN') point.val = noofrecs === 1 ? value : Math.min(val, value);
  else if (yaxisfunction === 'MAX') point.val = noofrecs === 1 ? value : Math.max(val, value);
  else point.val = value;
}

/** The points of a chart. Its y values come from the x records themselves, or from the records below them. */
function prepareDataset(parameters: DataSetParameters): DataSet[] {
  const { chart, data } = fernlight;
  const { xaxisnode, xid, yaxisnode, xgroupby = [], xfilter } = parameters;
  const sets: DataSet[] = [];
  const groups = new Map<string, number>();
  const node = data.scrmetadata.nodesmap[xaxisnode];
  const { currrec } = node;
  for (let index = 0; index < data.getNoOfRecs(xaxisnode); index += 1) {
    const record = data.getDataPointer(xaxisnode, index);
    if (!record || !recordRequired(record, xfilter)) continue;
    const set = chart.getXGroupIndex(xgroupby.length > 0, parameters, record, groups, sets);
    const x = String(record[xid] ?? '');
    const point = sets[set].data[chart.getDataArrayIndex(parameters, sets, set, x)];
    if (yaxisnode === xaxisnode) addRecord(parameters, point, record);
    else {
      // Makes the y node stand for the records below this one.
      node.currrec = index;
      chart.prepareYData(parameters, point);
    }
  }
  node.currrec = currrec;
  return sets.length > 0 ? sets : [newSet('')];
}

const chart = { getVal, recordRequired, getXGroupIndex, getDataArrayIndex, prepareYData, prepareDataset };
publish(fernlight.chart, chart);
declare module '../../runtime/namespace.ts' {
  interface Chart extends Published<typeof chart> {}
}
