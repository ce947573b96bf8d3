import type { ComponentChildren, JSX } from 'preact';
import { type NodeProps, SurroundingsProvider, useContainer } from './binding';

interface Props extends NodeProps {
  id: string;
  hidden?: boolean;
  /** True when the node holds many records, of which the form shows one. */
  many?: boolean;
  children: ComponentChildren;
}

/** Shows one record of the screen's data. Its fields name what they show; requests carry what they hold. */
export function Form({ id, hidden, many, children, ...node }: Props): JSX.Element {
  const container = useContainer({ id, type: 'FORM' }, node, many ? '1:N' : '1:1');
  return (
    <div id={`fgp_${id}_main`} class={`formcontainer${hidden ? ' dispnone' : ''}`}>
      <SurroundingsProvider value={{ container, ending: '' }}>{children}</SurroundingsProvider>
    </div>
  );
}
