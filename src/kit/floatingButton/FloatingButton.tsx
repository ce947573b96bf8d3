import type { JSX } from 'preact';
import type { IconName } from '../../theme/icons.ts';
import { Icon } from '../icon/Icon.tsx';
import { ListRow } from '../listRow/ListRow.tsx';
import { type Actions, useActions } from '../page/actions.tsx';
import { Sheet } from '../sheet/Sheet.tsx';

interface Props {
  id: string;
  /** Names the button to a customer who can't see it, and heads its actions. */
  label: string;
  icon?: IconName;
  actions: (Actions & { label: string; icon: IconName })[];
}

/** A round button that stays in the corner while the page scrolls under it. It opens a short list of actions. */
export function FloatingButton({ id, label, icon = 'add', actions }: Props): JSX.Element {
  const list = `${id}_list`;
  return (
    <div id={id} class="floating">
      <button type="button" class="floating-button" {...useActions({ run: 'openSheet', with: [list] })}>
        <Icon name={icon} label={label} />
      </button>
      <Sheet id={list} title={label}>
        {actions.map(({ label: title, ...action }) => (
          <ListRow key={title} title={title} {...action} />
        ))}
      </Sheet>
    </div>
  );
}
