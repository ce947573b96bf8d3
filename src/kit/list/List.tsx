import { type ComponentChildren, isValidElement, toChildArray } from 'preact';
import { useContext } from 'preact/hooks';
import { LoadFailure } from '../emptyState/LoadFailure.tsx';
import { Field } from '../field/Field.tsx';
import { type NodeProps, SurroundingsContext, SurroundingsProvider, useContainer } from '../form/binding.tsx';
import type { Operation } from '../page/actions.tsx';
import { usePage } from '../page/context.tsx';
import { searchList } from './list.ts';

interface Props extends NodeProps {
  id: string;
  hidden?: boolean;
  /** Label of a search field above the list, which narrows it while the customer types. */
  search?: string;
  /** The number of characters that starts the search. */
  searchFrom?: number;
  /** For a list that may hold thousands of records. More rows appear when the customer nears the end. */
  long?: boolean;
  empty?: ComponentChildren;
  /** Operation that fetches the records again. Offered if they couldn't be fetched. */
  retry?: Operation;
  /**
   * One row, as one element, whose parts name the fields that they show. A second list may follow: it appears inside
   * the row tapped last, with what belongs to that record.
   */
  children: ComponentChildren;
}

/** Shows the records of a node in rows. The page holds the first row; the others are made from it. */
export function List({ id, hidden, search, searchFrom = 1, long, empty, retry, children, ...node }: Props) {
  const [, ...others] = toChildArray(children);
  if (others.some((other) => !isValidElement(other) || other.type !== List)) {
    throw new Error(`The row of "${id}" is not one element`);
  }
  const surroundings = useContext(SurroundingsContext);
  const around = surroundings?.ending ? surroundings.container : undefined;
  const { nodes, groups } = usePage().definition;
  const parent = nodes.find(({ name }) => name === around?.nodes[0]);
  const family = { parent: parent?.name, iface: parent?.ifaceid, ...node };
  const container = useContainer({ id, type: 'LIST' }, family, '1:N');
  if (long) {
    container.pagesize = 40;
    container.paginationstyle = 'APPEND';
  }
  const rows = (
    <div id={`${id}_list_div`} class="listcontainer">
      <ul id={`fgp_${id}_ul`} class="alist">
        <li id={`fgp_${id}_row_0`} rowno={0} class="dispnone">
          <SurroundingsProvider value={{ container, ending: '_0', texts: [] }}>
            {children}
          </SurroundingsProvider>
        </li>
      </ul>
    </div>
  );
  if (around) {
    // Lists of a group are repainted with the record that their own records belong to.
    const group = id;
    groups.push({ name: group, containers: [id], nodes: container.nodes });
    container.group = group;
    for (const shown of nodes) if (container.nodes.includes(shown.name)) shown.group = group;
    around.childs = [...(around.childs ?? []), id];
    return rows;
  }
  return (
    <div id={`fgp_${id}_main`} class={`listbox${hidden ? ' dispnone' : ''}`}>
      {search && (
        <Field
          kind="search"
          id={`${id}_search`}
          label={search}
          hint={searchFrom > 1 ? `Please enter minimum ${searchFrom} characters.` : undefined}
          with={[id, searchFrom]}
          on={{ input: searchList }}
        />
      )}
      {/* A list that appears later answers a choice on its page, as a search does. */}
      {(search || hidden) && <p id={`${id}_found`} class="list-found" role="status" />}
      {rows}
      {long && <div id={`fgp_${id}_end`} class="list-end" />}
      {(empty || retry) && (
        <div role="status">
          {empty && (
            <div id={`fgp_${id}_empty`} class="dispnone">
              {empty}
            </div>
          )}
          {retry && <LoadFailure id={`fgp_${id}_failed`} hidden run={retry} />}
        </div>
      )}
    </div>
  );
}
