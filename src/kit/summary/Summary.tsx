import type { ComponentChildren } from 'preact';

interface Props {
  id?: string;
  hidden?: boolean;
  /** Shown in answer to a button of its own page, so a screen reader says it. */
  live?: boolean;
  /** Left out if the screen fills it with `paintRows`. */
  children?: ComponentChildren;
}

/** What the customer is about to confirm, or its outcome: rows of a label and a value. */
export function Summary({ id, hidden, live, children }: Props) {
  return (
    <dl id={id} class={`summary${hidden ? ' dispnone' : ''}`} aria-live={live ? 'polite' : undefined}>
      {children}
    </dl>
  );
}

/**
 * Like a `Summary`, for what is paid, borrowed or changed. The sum comes first, in large figures, so that customers
 * don't have to scroll to find it.
 */
export function OrderSummary({ id, children }: { id: string; children?: ComponentChildren }) {
  return (
    <div id={id}>
      <dl class="order-sum" />
      {children}
      <Summary />
    </div>
  );
}

interface RowProps {
  label: string;
  /** Id of the value. */
  id?: string;
  /** Id of the whole row, for screens that show and hide it. */
  row?: string;
  hidden?: boolean;
  total?: boolean;
  children?: ComponentChildren;
}

export function SummaryRow({ label, id, row, hidden, total, children }: RowProps) {
  return (
    <div id={row} class={`summary-row${total ? ' summary-total' : ''}${hidden ? ' dispnone' : ''}`}>
      <dt>{label}</dt>
      <dd id={id}>{children}</dd>
    </div>
  );
}
