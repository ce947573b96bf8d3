/** The phone's notifications lie above the app, let taps through to it and leave by themselves. */

const style = `
  :host { position: fixed; inset: 8px 8px auto; width: auto; margin: 0; padding: 0; border: 0;
    background: none; pointer-events: none; }
  div { max-width: 380px; margin: 0 auto; padding: 10px 14px; border-radius: 16px; font: 14px/1.4 sans-serif;
    color: #fff; background: #22262eee; box-shadow: 0 4px 16px #0006; animation: stay 12s forwards; }
  strong { display: block; font-size: 12px; opacity: .8; }
  @keyframes stay { 0% { opacity: 0; transform: translateY(-20px) } 3%, 95% { opacity: 1; transform: none }
    100% { opacity: 0 } }`;

let shown: HTMLElement | undefined;

export function showNotification(title: string, text: string): void {
  shown?.remove();
  const host = document.createElement('aside');
  host.popover = 'manual';
  host.setAttribute('role', 'status');
  const note = document.createElement('div');
  const heading = document.createElement('strong');
  heading.textContent = title;
  note.append(heading, text);
  const sheet = document.createElement('style');
  sheet.textContent = style;
  // Closed, so that neither the app's styles nor a search for its texts reaches in.
  host.attachShadow({ mode: 'closed' }).append(sheet, note);
  note.addEventListener('animationend', () => host.remove());
  document.documentElement.append(host);
  host.showPopover();
  shown = host;
}
