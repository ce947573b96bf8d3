import type { ComponentChildren } from 'preact';
import type { IconName } from '../../theme/icons.ts';
import { Icon } from '../icon/Icon.tsx';
import { type Actions, useActions } from '../page/actions.tsx';

interface Props extends Actions {
  id?: string;
  hidden?: boolean;
  icon?: IconName;
  /** The beginning of a name, or a picture, instead of an icon. */
  mark?: ComponentChildren;
  title: ComponentChildren;
  detail?: ComponentChildren;
  /** At the end of the row: an amount, a date, a badge. */
  value?: ComponentChildren;
  valueDetail?: ComponentChildren;
  /** The row's own controls, besides what a tap on the row does. */
  tools?: ComponentChildren;
  /** A tap shows and hides the content below the row. */
  opens?: boolean;
}

/** One item of many. With an operation, the whole row is its button. */
export function ListRow({
  id,
  hidden,
  icon,
  mark,
  title,
  detail,
  value,
  valueDetail,
  tools,
  opens,
  ...actions
}: Props) {
  const content = (
    <>
      {icon && <Icon name={icon} />}
      {mark && (
        <span class="list-row-mark" aria-hidden="true">
          {mark}
        </span>
      )}
      <span class="list-row-body">
        <span class="list-row-text">
          <span class="list-row-title">{title}</span>
          {detail && <small>{detail}</small>}
        </span>
        {(value || valueDetail) && (
          <span class="list-row-value">
            {value}
            {valueDetail && <small>{valueDetail}</small>}
          </span>
        )}
      </span>
    </>
  );
  const attributes = useActions(actions);
  return (
    <div id={id} class={`list-row${hidden ? ' dispnone' : ''}`}>
      {actions.run ? (
        <button
          type="button"
          class="list-row-main"
          aria-expanded={opens ? 'false' : undefined}
          {...attributes}
        >
          {content}
          <Icon name={opens ? 'down' : 'next'} />
        </button>
      ) : (
        <div class="list-row-main" {...attributes}>
          {content}
        </div>
      )}
      {tools}
    </div>
  );
}
