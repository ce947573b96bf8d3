import type { ComponentChildren } from 'preact';
import { type NodeProps, SurroundingsProvider, useContainer } from '../form/binding.tsx';

interface Column {
  title: string;
  /** What it shows of a record, by its field: a `Text` or an `Amount`. */
  cell: ComponentChildren;
  /** Numbers line up at their end. */
  number?: boolean;
}

interface Props extends NodeProps {
  id: string;
  /** What the table is about, for a customer who can't see it. */
  label: string;
  columns: Column[];
}

/** Shows the records of a node in columns, so that customers can compare values. Otherwise, a `List` reads better. */
export function Table({ id, label, columns, ...node }: Props) {
  // Painted as a list: a table of the runtime starts the widgets of each row, and these cells have none.
  const container = useContainer({ id, type: 'LIST' }, node, '1:N');
  const look = ({ number }: Column) => (number ? 'table-number' : undefined);
  return (
    <section id={`fgp_${id}_main`} class="table-box" aria-label={label} tabindex={0}>
      <table id={`fgp_${id}_table`} class="table">
        <thead>
          <tr>
            {columns.map((column) => (
              <th key={column.title} scope="col" class={look(column)}>
                {column.title}
              </th>
            ))}
          </tr>
        </thead>
        <tbody id={`${id}_tbody`}>
          <tr id={`fgp_${id}_row_0`} rowno={0} class="dispnone">
            <SurroundingsProvider value={{ container, ending: '_0' }}>
              {columns.map((column) => (
                <td key={column.title} class={look(column)}>
                  {column.cell}
                </td>
              ))}
            </SurroundingsProvider>
          </tr>
        </tbody>
      </table>
    </section>
  );
}
