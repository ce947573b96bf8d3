import { dialogLabels } from '../runtime/messageBox';
import type { MessageCode } from '../runtime/messages';
import { literal } from '../runtime/messages';
import { fernlight } from '../runtime/namespace';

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
export function tell(code: MessageCode, text?: string): Promise<void> {
  return new Promise((resolve) => {
    fernlight.util.displayMessage(code, text, () => resolve());
  });
}
