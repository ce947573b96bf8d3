import { fernlight, publish } from '../../runtime/namespace.ts';

/** What the phone's database takes and gives. */
export type Value = string | number | null;
// biome-ignore lint/suspicious/noExplicitAny: every statement has rows of its own shape.
export type TableRow = Record<string, any>;

export interface Statement {
  /** Has a "?" mark for each of its values. */
  statement: string;
  values: Value[];
}

/** Sends a statement to the app's database; one of the two functions, given by name, gets the result. */
export function sendStatement(
  id: string,
  { statement, values }: Statement,
  success: string,
  failure: string,
) {
  const { plugin } = fernlight;
  plugin.executeSql({
    id,
    databaseName: plugin.offlineDB,
    executeQuery: statement,
    selectionArgs: values,
    successCallback: success,
    failureCallback: failure,
  });
}

/** Rows from a result, which is their JSON text or, on iOS, the rows themselves. */
export function tableRows(result: unknown): TableRow[] {
  try {
    const rows = typeof result === 'string' ? JSON.parse(result) : result;
    return Array.isArray(rows) ? rows : [];
  } catch {
    return [];
  }
}

export const marks = (values: unknown[]): string => values.map(() => '?').join(', ');

/** The rows of a table with a ticked box as the first thing in their first cell; the first row is its head. */
export function tickedRows(tableId: string): HTMLTableRowElement[] {
  const table = document.getElementById(tableId) as HTMLTableElement | null;
  const rows = [...(table?.rows ?? [])].slice(1);
  return rows.filter((row) => (row.cells[0]?.firstElementChild as HTMLInputElement | null)?.checked);
}

/** The value of the input in a cell. */
export const cellValue = (row: HTMLTableRowElement, cell: number): string =>
  row.cells[cell]?.querySelector('input')?.value ?? '';

publish(fernlight.plugin, { offlineDB: 'APPSDB' });
declare module '../../runtime/namespace.ts' {
  interface Plugin {
    /** Name of the app's own database in the phone. */
    offlineDB: string;
  }
}
