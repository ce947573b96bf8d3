import type { ComponentChildren } from 'preact';
import { Button } from '../button/Button.tsx';
import type { Actions } from '../page/actions.tsx';

interface Props {
  id?: string;
  hidden?: boolean;
  title: string;
  /** Id of the heading, if the screen changes its text. */
  titleId?: string;
  /** One action for the whole section, beside the heading. */
  action?: Actions & { id?: string; label: string };
  children?: ComponentChildren;
}

export function Section({ id, hidden, title, titleId, action, children }: Props) {
  return (
    <section id={id} class={`section${hidden ? ' dispnone' : ''}`}>
      <div class="section-head">
        <h2 id={titleId}>{title}</h2>
        {action && <SectionAction {...action} />}
      </div>
      {children}
    </section>
  );
}

function SectionAction({ label, ...button }: NonNullable<Props['action']>) {
  return (
    <Button look="quiet" {...button}>
      {label}
    </Button>
  );
}
