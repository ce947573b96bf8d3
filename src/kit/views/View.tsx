import type { ComponentChildren } from 'preact';
import { type Actions, useActions } from '../page/actions.tsx';

interface Props extends Pick<Actions, 'on'> {
  /** The view's name in the screen's table, or several names with spaces between, if views share a part. */
  name: string;
  id?: string;
  /** Id of the view's own heading, if it has the page to itself. */
  titleId?: string;
  /** Id of what a screen reader reads out with the title. */
  textId?: string;
  /** The view that the page opens with. */
  front?: boolean;
  /** Shown above the part that scrolls, in a view without the page's header. */
  head?: ComponentChildren;
  /** Buttons that stay visible while the view scrolls. */
  footer?: ComponentChildren;
  footerId?: string;
  children: ComponentChildren;
}

/** One step of a screen, such as its form or its confirmation. `defineViews` brings them to the front. */
export function View({
  name,
  id,
  titleId = 'header_title',
  textId,
  front = false,
  head,
  footer,
  footerId,
  on,
  children,
}: Props) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset lays nothing out in the oldest web views.
    <section
      id={id}
      class={`view${front ? '' : ' dispnone'}`}
      data-view={name}
      role="group"
      aria-labelledby={titleId}
      aria-describedby={textId}
      tabindex={-1}
      {...useActions({ on })}
    >
      {head}
      <div class="view-body">{children}</div>
      {footer && (
        <div id={footerId} class="footer">
          {footer}
        </div>
      )}
    </section>
  );
}

/** A part of the page that only some of its views show. */
export function InView({ name, children }: Pick<Props, 'name' | 'children'>) {
  return (
    <div class="view-part dispnone" data-view={name}>
      {children}
    </div>
  );
}
