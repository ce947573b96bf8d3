import type { ComponentChildren } from 'preact';
import type { Binding } from '../form/binding.tsx';

export interface FrameProps {
  id: string;
  label: string;
  /** Id of the whole field with its label, if others know it by one. `showIf` takes the field's own. */
  row?: string;
  hidden?: boolean;
  /** Helps the customer to fill in the field. An element if the screen writes the text. */
  hint?: ComponentChildren;
  /** Id of the element for the error text. Unless given, the field's id and "_error". */
  error?: string;
}

export type FieldProps = Omit<FrameProps, 'id'> & Binding;

function errorId({ id, error }: FrameProps): string {
  return error ?? `${id}_error`;
}

/** What a screen reader says after a field's name. */
export function describedBy(frame: FrameProps): string {
  return frame.hint ? `${frame.id}_hint ${errorId(frame)}` : errorId(frame);
}

/** Label above, hint and error line below. `group` is for a field of several inputs, which has a legend. */
export function FieldFrame({
  group = false,
  children,
  ...frame
}: FrameProps & { group?: boolean; children: ComponentChildren }) {
  const { id, label, row, hidden, hint } = frame;
  const Frame = group ? 'fieldset' : 'div';
  return (
    <Frame id={row} class={`field${hidden ? ' dispnone' : ''}`}>
      {group ? (
        <legend id={`${id}_lbl`} class="field-label">
          {label}
        </legend>
      ) : (
        <label id={`${id}_lbl`} class="field-label" for={id}>
          {label}
        </label>
      )}
      {children}
      {hint && (
        <p id={`${id}_hint`} class="field-hint">
          {hint}
        </p>
      )}
      <ErrorLine id={errorId(frame)} />
    </Frame>
  );
}

/** An inline error: the row shows and hides, the element inside takes the text. */
export function ErrorLine({ id }: { id: string }) {
  return (
    <div id={`${id}_DIV_sec_row_div`} class="row-errormsg dispnone" role="alert">
      <span id={id} />
    </div>
  );
}
