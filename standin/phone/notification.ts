import { element, showAbove } from './overlay.ts';

/** Lets taps through to the app and disappears automatically, whatever a test does with the page's clock. */
const style = `
  :host { position: fixed; inset: 8px 8px auto; width: auto; margin: 0; padding: 0; border: 0;
    background: none; pointer-events: none; }
  div { max-width: 380px; margin: 0 auto; padding: 10px 14px; border-radius: 16px; font: 14px/1.4 sans-serif;
    color: #fff; background: #22262eee; box-shadow: 0 4px 16px #0006; overflow-wrap: anywhere;
    animation: stay var(--stay) forwards; }
  strong { display: block; font-size: 12px; opacity: .8; }
  @keyframes stay { 0% { opacity: 0; transform: translateY(-20px) } 5%, 95% { opacity: 1; transform: none }
    100% { opacity: 0 } }`;

let shown: HTMLElement | undefined;

export function showNotification(title: string, text: string, seconds = 5): void {
  shown?.remove();
  const note = element('div');
  note.append(element('strong', title), text);
  // Closed, so that a search for the app's texts doesn't find it.
  const host = showAbove(style, [note], 'closed');
  host.setAttribute('role', 'status');
  host.style.setProperty('--stay', `${seconds}s`);
  note.addEventListener('animationend', () => host.remove());
  shown = host;
}

// A sheet that the app opens now would cover the text that it asks for.
document.addEventListener(
  'toggle',
  ({ target }) => {
    if (!(target instanceof HTMLDialogElement) || !target.open || !shown?.isConnected) return;
    shown.hidePopover();
    shown.showPopover();
  },
  true,
);
