import type { ComponentChildren } from 'preact';
import { Icon } from '../icon/Icon.tsx';
import { useActions } from '../page/actions.tsx';
import { Sheet } from '../sheet/Sheet.tsx';
import { openSheet } from '../sheet/sheet.ts';

interface Props {
  id: string;
  /** Names the button to a customer who can't see it, and heads its services. */
  label: string;
  /** The services, as rows of a list. */
  children: ComponentChildren;
}

/** A round button that stays in the corner while the page scrolls under it. It opens the services of the page. */
export function FloatingButton({ id, label, children }: Props) {
  return (
    <div class="floating">
      <button type="button" class="floating-button" {...useActions({ run: openSheet, with: [id] })}>
        <Icon name="allServices" label={label} />
      </button>
      <Sheet id={id} title={label}>
        {children}
      </Sheet>
    </div>
  );
}
