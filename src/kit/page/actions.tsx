import { useContext } from 'preact/hooks';
import { attributeOf, type ControlEvent } from '../../runtime/controls.ts';
import { SurroundingsContext } from '../form/binding.tsx';
import { usePage } from './context.tsx';

/** What a control runs: an operation that the page imports from its script, or the name of one that it can't import. */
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
    // What a page imports from its script is a name by now. Of any other function, the build quotes the beginning.
    const [name] = operation.toString().split('\n');
    operations.add(name);
    if (values) handedOn.push({ operation: name, values });
    attributes[attributeOf(event as ControlEvent)] = name;
  }
  if (values) attributes['data-with'] = JSON.stringify(values);
  return attributes;
}
