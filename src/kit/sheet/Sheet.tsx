import type { ComponentChildren } from 'preact';
import { Icon } from '../icon/Icon.tsx';
import { useActions } from '../page/actions.tsx';
import { closeSheet } from './sheet.ts';

interface Props {
  id: string;
  title: string;
  /** Id of the heading, if the screen changes its text. */
  titleId?: string;
  /** False if only the screen may close it, for instance while a payment is being authorised. */
  dismissable?: boolean;
  footer?: ComponentChildren;
  children: ComponentChildren;
}

/** Comes up from the bottom over the page. `openSheet` and `closeSheet` take its id. */
export function Sheet({ id, title, titleId = `${id}_title`, dismissable = true, footer, children }: Props) {
  const close = useActions(dismissable ? { run: closeSheet, with: [id] } : {});
  return (
    <dialog id={id} class="sheet" aria-labelledby={titleId} closedby={dismissable ? undefined : 'none'}>
      <div class="sheet-head">
        <h2 id={titleId}>{title}</h2>
        {dismissable && (
          <button type="button" class="header-button" {...close}>
            <Icon name="close" label="Close" />
          </button>
        )}
      </div>
      <div class="sheet-body">{children}</div>
      {footer && <div class="footer">{footer}</div>}
    </dialog>
  );
}
