import { dialogLabels } from '../runtime/messageBox';
import type { MessageCode } from '../runtime/messages';
import { literal } from '../runtime/messages';
import { fernlight, publish } from '../runtime/namespace';

export interface Labels {
  yes: string;
  no: string;
}

/** Asks the customer. The buttons say YES and NO unless the question has captions of its own. */
export function ask(text: string, labels?: Labels, code: MessageCode = 'PLQ-CONFIRMATION'): Promise<boolean> {
  return new Promise((resolve) => {
    const usual = { ...dialogLabels };
    dialogLabels.ok = labels?.yes ?? literal('LIT_YES');
    dialogLabels.cancel = labels?.no ?? literal('LIT_NO');
    fernlight.util.displayMessage(code, text, (answer) => resolve(answer === true));
    Object.assign(dialogLabels, usual);
    document.getElementById('popup_container')?.classList.add('popup-confirm');
  });
}

/** Tells the customer something and waits until it has been read. */
export function tell(
  code: MessageCode,
  text?: string,
  { title, ok }: { title?: string; ok?: string } = {},
): Promise<void> {
  return new Promise((resolve) => {
    const usual = { ...dialogLabels };
    if (ok) dialogLabels.ok = ok;
    fernlight.util.displayMessage(code, text, () => resolve());
    Object.assign(dialogLabels, usual);
    if (title) document.getElementById('popup_title')!.textContent = title;
  });
}

const usualLabels = { ...dialogLabels };

/** For screens that show a question themselves: YES and NO until `setdefconfirm`. */
function setnewconfirmation(): void {
  Object.assign(dialogLabels, { ok: literal('LIT_YES'), cancel: literal('LIT_NO') });
}

function setdefconfirm(): void {
  Object.assign(dialogLabels, usualLabels);
}

const app = { setnewconfirmation, setdefconfirm };
publish(fernlight.app, app);
type Published = typeof app;
declare module '../runtime/namespace' {
  interface App extends Published {}
}
