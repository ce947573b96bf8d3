import { publish, publishGlobals, uibase } from '../../runtime/namespace.ts';

const gap = 10;

/** Shows a control's `data-title` beside it until the pointer leaves the control or the text is tapped. */
function showToolTip(control: HTMLElement): void {
  document.getElementById('tooltip')?.remove();
  const text = control.dataset.title;
  if (!text) return;
  const tooltip = document.createElement('div');
  tooltip.id = 'tooltip';
  tooltip.setAttribute('role', 'tooltip');
  tooltip.textContent = text;
  // Otherwise the browser shows its own tooltip too.
  control.removeAttribute('title');
  // A control in an open dialog is above everything outside it.
  (control.closest('dialog') ?? document.body).append(tooltip);
  place(tooltip, control.getBoundingClientRect());

  const remove = (): void => {
    tooltip.remove();
    control.title = text;
  };
  control.addEventListener('pointerleave', remove, { once: true });
  tooltip.addEventListener('click', remove, { once: true });
}

/** Above the control, or below it if the window ends there. */
function place(tooltip: HTMLElement, control: DOMRect): void {
  const { width, height } = tooltip.getBoundingClientRect();
  const centred = control.left + (control.width - width) / 2;
  const above = control.top - height - gap;
  tooltip.style.left = `${Math.max(gap, Math.min(centred, window.innerWidth - width - gap))}px`;
  tooltip.style.top = `${above < 0 ? control.bottom + gap : above}px`;
}

function tool(_event: Event, control: HTMLElement): void {
  uibase.showToolTip(control);
}

function showFor({ target, relatedTarget }: PointerEvent): void {
  const control = (target as Element).closest<HTMLElement>('[data-title]');
  // A pointer that moves inside the control isn't new there.
  if (control && !control.contains(relatedTarget as Node | null)) uibase.showToolTip(control);
}

/** Controls with a `data-title` show it when the pointer comes over them. */
export function listenToPointer(): void {
  document.addEventListener('pointerover', showFor);
}

publish(uibase, { showToolTip });
publishGlobals({ tool, toolout: (): void => {} });
declare module '../../runtime/namespace.ts' {
  interface UiBase {
    showToolTip(control: HTMLElement): void;
  }
}
