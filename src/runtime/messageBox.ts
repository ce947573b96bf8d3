import { whenPageIsThere } from './loader/arrival.ts';
import { letKeysScroll } from './loader/scrollers.ts';
import { ignoreDoubleTap } from './page/arriving.ts';
import { markLanguage } from './page/language.ts';
import { plainMarkup } from './plainMarkup.ts';
import { revealApp } from './reveal.ts';

export interface MessageBox {
  kind: 'alert' | 'confirm' | 'prompt';
  title: string;
  message: string;
  /** Captions of the buttons, unless they have the usual ones. */
  ok?: string;
  cancel?: string;
  /** True if the second button ends something: the escape key then answers like the first. */
  escape?: boolean;
  /** Path of the picture behind an alert's text. */
  icon?: string;
  /** Gets true from an alert, true or false from a confirmation, the typed text from a prompt. */
  answered?: (answer: boolean | string) => void;
}

/** Boxes that gave way to a later one before they were answered, the latest last. */
let covered: HTMLDialogElement[] = [];

/** What the boxes in the page say. */
const said = new WeakMap<HTMLDialogElement, MessageBox>();

const boxInPage = () => document.getElementById('popup_container') as HTMLDialogElement | null;

/**
 * Shows the one message box. Screens address its parts right after the call, so it is in the page when this returns. A
 * box that is still open comes back once the new one is answered, because a caller waits for its answer. A message that
 * is already shown isn't shown twice.
 */
export function showMessageBox(box: MessageBox): void {
  const former = boxInPage();
  if (former && joins(box, said.get(former))) return;
  if (former) covered.push(former);
  former?.close();
  former?.remove();
  const dialog = document.createElement('dialog');
  dialog.id = 'popup_container';
  dialog.className = `popup popup-${box.kind}`;
  dialog.setAttribute('aria-labelledby', 'popup_title');
  dialog.setAttribute('aria-describedby', 'popup_content');

  const title = part('h2', 'popup_title');
  title.textContent = box.title;
  markLanguage(title, box.title);
  const content = part('div', 'popup_content');
  content.className = box.kind;
  markLanguage(content, box.message);
  content.append(plainMarkup(box.message));
  if (box.icon) content.style.backgroundImage = `url("${box.icon}")`;
  const input = box.kind === 'prompt' ? promptInput(content) : undefined;

  const close = (answer: boolean | string): void => {
    dialog.close();
    dialog.remove();
    try {
      box.answered?.(answer);
    } finally {
      // What follows an answer may be a box of its own.
      if (!boxInPage()) uncover();
    }
  };
  const buttons = part('div', 'popup_panel');
  buttons.append(button('popup_ok', box.ok || '\u00a0OK\u00a0', () => close(input ? input.value : true)));
  if (box.kind !== 'alert') {
    buttons.append(button('popup_cancel', box.cancel || '\u00a0Cancel\u00a0', () => close(false)));
  }
  // The escape key answers like the button that changes nothing.
  dialog.addEventListener('cancel', (event) => {
    event.preventDefault();
    close(box.escape || box.kind === 'alert');
  });

  dialog.append(title, content, buttons);
  said.set(dialog, box);
  open(dialog);
}

/** Without a network, several requests fail at once. One message, answered once, is enough for all. */
function joins(box: MessageBox, shown?: MessageBox): boolean {
  const isSame =
    box.kind === 'alert' &&
    shown?.kind === 'alert' &&
    box.title === shown.title &&
    box.message === shown.message;
  if (!isSame) return false;
  const { answered } = shown;
  shown.answered = (answer) => {
    try {
      answered?.(answer);
    } finally {
      box.answered?.(answer);
    }
  };
  return true;
}

function open(dialog: HTMLDialogElement): void {
  document.body.append(dialog);
  whenPageIsThere(() => {
    // Another box may have taken its place by then, or what it was about has ended.
    if (boxInPage() !== dialog || dialog.open) return;
    dialog.showModal();
    ignoreDoubleTap(dialog);
    // The splash screen would hide it, above all when the start fails.
    revealApp();
    requestAnimationFrame(letKeysScroll);
  });
}

/** Brings the message that waits for an answer in front of what has opened since. */
export function raiseMessage(): void {
  const box = boxInPage();
  if (!box?.open) return;
  box.close();
  open(box);
}

function uncover(): void {
  const last = covered.pop();
  if (last) open(last);
}

/** Whether a message waits for its answer, perhaps beneath a later one. */
export const isUnanswered = (box: HTMLDialogElement): boolean => boxInPage() === box || covered.includes(box);

/** Takes one message away, unanswered, also when it has given way to a later one. */
export function dropMessage(box: HTMLDialogElement): void {
  covered = covered.filter((other) => other !== box);
  if (boxInPage() !== box) return;
  box.close();
  box.remove();
  uncover();
}

/** Takes away every message, unanswered: what it was about has ended. */
export function dropMessages(): void {
  covered = [];
  const box = boxInPage();
  box?.close();
  box?.remove();
}

function part(tag: string, id: string): HTMLElement {
  const element = document.createElement(tag);
  element.id = id;
  return element;
}

function button(id: string, label: string, press: () => void): HTMLInputElement {
  const element = part('input', id) as HTMLInputElement;
  element.type = 'button';
  element.value = label;
  markLanguage(element, label);
  element.addEventListener('click', press, { once: true });
  return element;
}

function promptInput(content: HTMLElement): HTMLInputElement {
  const input = part('input', 'popup_prompt') as HTMLInputElement;
  input.value = ' ';
  input.setAttribute('aria-labelledby', 'popup_title');
  content.append(input);
  return input;
}
