import { type ComponentChildren, type JSX, toChildArray } from 'preact';
import { Field } from '../field/Field';
import { type NodeProps, SurroundingsProvider, useContainer } from '../form/binding';

interface Props extends NodeProps {
  id: string;
  hidden?: boolean;
  /** Label of a search field above the list, which narrows it while the customer types. */
  search?: string;
  /** Stands in the list's place when there is nothing to show. */
  empty?: ComponentChildren;
  /** One row, as one element. What it shows of a record it names by its field. */
  children: ComponentChildren;
}

/** Shows the records of a node in rows. The page holds the first row; the others are made from it. */
export function List({ id, hidden, search, empty, children, ...node }: Props): JSX.Element {
  if (toChildArray(children).length !== 1) throw new Error(`The row of "${id}" is not one element`);
  const container = useContainer({ id, type: 'LIST' }, node, '1:N');
  return (
    <div id={`fgp_${id}_main`} class={`listbox${hidden ? ' dispnone' : ''}`} pagesize={999}>
      {search && (
        <Field kind="search" id={`${id}_search`} label={search} with={[id]} on={{ input: 'searchList' }} />
      )}
      <div id={`${id}_list_div`} class="listcontainer">
        <ul id={`fgp_${id}_ul`} class="alist">
          <li id={`fgp_${id}_row_0`} rowno={0} class="dispnone">
            <SurroundingsProvider value={{ container, ending: '_0' }}>{children}</SurroundingsProvider>
          </li>
        </ul>
      </div>
      {empty && (
        <div id={`fgp_${id}_empty`} class="dispnone">
          {empty}
        </div>
      )}
    </div>
  );
}
