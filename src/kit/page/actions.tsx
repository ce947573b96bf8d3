import { useContext } from 'preact/hooks';
import { attributeOf, type ControlEvent } from '../../runtime/controls.ts';
import { fernlight, guiutils, isGroup } from '../../runtime/namespace.ts';
import { SurroundingsContext } from '../form/binding.tsx';
import { usePage } from './context.tsx';

/** What a control runs: an imported function, or the name of one that every page with this piece has in its script. */
export type Operation = string | ((...given: never[]) => unknown);

/** What a control does. */
export interface Actions {
  /** Operation that a tap runs. */
  run?: Operation;
  /** Values that the operation gets before the control and the event. */
  with?: unknown[];
  /** Operations for other events. */
  on?: Partial<Record<ControlEvent, Operation>>;
}

/** The attributes that carry a control's actions; the build checks that the operations exist. */
export function useActions({ run, with: values, on }: Actions): Record<string, string> {
  const { operations, handedOn } = usePage();
  const { texts = [] } = useContext(SurroundingsContext) ?? {};
  // Says what "Delete" deletes, as the other rows have the same button.
  const subject = run && texts.slice(0, 2).join(' ');
  const attributes: Record<string, string> = subject ? { 'aria-describedby': subject } : {};
  for (const [event, operation] of Object.entries({ click: run, ...on })) {
    if (!operation) continue;
    const name = nameOf(operation);
    operations.add(name);
    if (values) handedOn.push({ operation: name, values });
    attributes[attributeOf(event as ControlEvent)] = name;
  }
  if (values) attributes['data-with'] = JSON.stringify(values);
  return attributes;
}

/**
 * The name under which the phone finds an operation. What a page imports from its script is one by now. Of a function that
 * nothing publishes, the build quotes the beginning.
 */
export const nameOf = (operation: Operation): string =>
  publishedName(operation, { ...fernlight.app, guiutils }) ?? operation.toString().split('\n')[0];

function publishedName(operation: Operation, part: object): string | undefined {
  const members = Object.entries(part);
  const [own] = members.find(([, member]) => member === operation) ?? [];
  if (own) return own;
  for (const [group, member] of members) {
    const name = isGroup(member) && publishedName(operation, member);
    if (name) return `${group}.${name}`;
  }
  return undefined;
}
