import type { ComponentChildren } from 'preact';
import { type NodeProps, SurroundingsProvider, useContainer } from './binding.tsx';

interface Props extends NodeProps {
  id: string;
  children: ComponentChildren;
}

/** Shows one record of the screen's data. Its fields name what they show; requests carry what they hold. */
export function Form({ id, children, ...node }: Props) {
  const container = useContainer({ id, type: 'FORM' }, node, '1:1');
  return (
    <div id={`fgp_${id}_main`} class="formcontainer">
      <SurroundingsProvider value={{ container, ending: '' }}>{children}</SurroundingsProvider>
    </div>
  );
}
