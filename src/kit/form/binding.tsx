import { createContext } from 'preact';
import { useContext } from 'preact/hooks';
import type { AuthoredDefinition, DataNode, ElementDefinition } from '../../runtime/definition.ts';
import { type PageFacts, usePage } from '../page/context.tsx';

type AuthoredContainer = AuthoredDefinition['containers'][number];

/** The form or list around an element of the page. */
interface Surroundings {
  container: AuthoredContainer;
  /** Ending of the ids in a list's first row, from which the others are made. */
  ending: '' | '_0';
  /** Ids of the texts that a list's row has so far. The first ones tell its controls from those of other rows. */
  texts?: string[];
}

export const SurroundingsContext = createContext<Surroundings | null>(null);
export const { Provider: SurroundingsProvider } = SurroundingsContext;

/** The name of a field that some record has. `fieldsOf` gives it. */
export type FieldName = string & { readonly isField: true };

/** What an element shows, and the rules for its value. */
export interface Binding {
  /** An element that shows a field gets its id from its node and the field. */
  id?: string;
  /** Field of the record that the surrounding form or list shows. */
  field?: FieldName;
  /** Limits and formats of the value, such as `mand`, `pattern`, `minval` or `maskformat`. */
  rules?: Partial<ElementDefinition>;
}

/** How values are stored and shown. */
export const valueKinds = {
  text: { dtyp: 'STRING' },
  /** Grouped, with the decimals of its currency. */
  amount: { dtyp: 'NUMBER', donotformat: 'N' },
  /** The sign of the currency whose code the record has. */
  currency: { dtyp: 'CURRENCY' },
  date: { dtyp: 'DATE' },
  time: { dtyp: 'TIME' },
  datetime: { dtyp: 'DATETIME' },
  /** A day or a moment as any of the bank's systems writes it. */
  moment: { dtyp: 'MOMENT' },
  /** A person's name, of which the beginning is shown. */
  face: { dtyp: 'FACE' },
} satisfies Record<string, Partial<ElementDefinition>>;

export type ValueKind = keyof typeof valueKinds;

/** Gives a shown value its id and notes in the screen's definition where it comes from. */
export function useBinding<Props extends Binding>(
  { id, field, rules, ...others }: Props,
  type: Partial<ElementDefinition>,
): Omit<Props, keyof Binding> & { id: string } {
  const page = usePage();
  const { container, ending } = useContext(SurroundingsContext) ?? outsideForms(page);
  const [node] = container.nodes;
  if (field ? !node : !id) throw new Error(`${page.screen}: "${field ?? ''}" is bound to nothing`);
  const idInPage = field ? `${node}__${field}${ending}` : id!;
  const idInDefinition = ending ? idInPage.replace(/_0$/, '') : idInPage;
  const owner = page.definition.containers.find(({ elms }) =>
    elms.some((known) => known.id === idInDefinition),
  );
  if (owner) {
    const inLists =
      owner === container
        ? 'A list shows each field once: give the second a field of its own'
        : 'Give the second list or chooser a `node` of its own';
    const advice = field ? inLists : 'Give the second an ID of its own';
    throw new Error(`${page.screen}: two elements are called "${idInDefinition}". ${advice}`);
  }
  const bound = field ? { node, name: field } : { node: '', name: '' };
  container.elms.push({ id: idInDefinition, ...bound, ...type, ...rules });
  return { ...others, id: idInPage };
}

/** Like `useBinding`, for a value that the customer can edit. The form's values go back into the screen's data. */
export function useInput<Props extends Binding>(
  binding: Props,
  type: Partial<ElementDefinition> = { dtyp: 'STRING' },
): Omit<Props, keyof Binding> & { id: string } {
  const { container } = useContext(SurroundingsContext) ?? {};
  if (container) container.readonly = 'N';
  return useBinding(binding, type);
}

/** Fields outside all forms have rules too, which screens look up and change. */
function outsideForms({ definition }: PageFacts): Surroundings {
  const id = 'page';
  let container = definition.containers.find((known) => known.id === id);
  if (!container) {
    container = { id, type: 'FORM', nodes: [], elms: [] };
    definition.containers.push(container);
  }
  return { container, ending: '' };
}

/** A node of the screen's data, and the service that it belongs to. */
export interface NodeProps {
  node?: string;
  /** Interface id with which the screen paints the node and builds requests from it. */
  iface?: string;
  /** Node whose records contain those of this one. */
  parent?: string;
}

/** Adds a form or list, with its node, to the screen's definition. */
export function useContainer(
  { id, type }: Pick<AuthoredContainer, 'id' | 'type'>,
  { node, iface = '', parent = '' }: NodeProps,
  reltype: DataNode['reltype'],
): AuthoredContainer {
  const { containers, nodes } = usePage().definition;
  // A shown amount has lost its further decimals, so values are only read back if something can be edited.
  const container: AuthoredContainer = { id, type, nodes: node ? [node] : [], elms: [], readonly: 'Y' };
  containers.push(container);
  if (node && !nodes.some(({ name }) => name === node)) {
    nodes.push({ name: node, ifaceid: iface, parent, reltype });
  }
  return container;
}
