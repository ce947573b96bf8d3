import type { OpenMessageCode, TwoButtonMessageCode } from '../appconfig/catalogue.ts';
import { whileHere } from '../runtime/loader/watch.ts';
import { dropMessage } from '../runtime/messageBox.ts';
import { literal, type MessageCode } from '../runtime/messages.ts';
import { fernlight } from '../runtime/namespace.ts';
import { asText } from '../runtime/values.ts';
import { onLeaving } from './navigation/leaving.ts';

export interface Labels {
  yes: string;
  no: string;
}

/** Only some messages are translated. The others may name their buttons, which must then be in English too. */
const isTranslated = (code: MessageCode, text: unknown) =>
  /[\u0900-\u097F]/.test(`${fernlight.data.messages?.[code]?.Message}${text}`);

const usualAnswers = (isHindi: boolean): Labels =>
  isHindi ? { yes: literal('LIT_YES'), no: literal('LIT_NO') } : { yes: 'Yes', no: 'No' };

/**
 * Asks the customer. The buttons say YES and NO unless the question has its own captions. If its text doesn't say
 * whom or what it is about, the title does. `anywhere` is for questions of the session, which don't belong to the
 * screen. If a no `endsSession`, the escape key says yes.
 */
export function ask<Code extends TwoButtonMessageCode = 'PLQ-CONFIRMATION'>(
  text: Code extends OpenMessageCode ? string : '',
  own?: Partial<Labels> & { title?: string },
  code = 'PLQ-CONFIRMATION' as Code,
  { anywhere = false, endsSession = false } = {},
): Promise<boolean> {
  const question = isWordless(code, text) ? 'Do you want to proceed?' : text;
  const { title, yes, no } = { ...usualAnswers(isTranslated(code, question)), ...own };
  return new Promise((resolve) => {
    const settle = (answer: unknown) => resolve(answer === true);
    const answered = anywhere ? settle : whileHere(settle);
    fernlight.util.displayMessage(code, question, answered, {
      title,
      ok: yes,
      cancel: no,
      escape: endsSession,
    });
    const box = document.getElementById('popup_container') as HTMLDialogElement | null;
    box?.classList.add('popup-confirm');
    // Nobody waits for the answer any more.
    if (box && !anywhere) onLeaving(() => dropMessage(box));
  });
}

/** The bank may refuse or ask without a text, or with an empty record, and the message has no other text. */
const isWordless = (code: MessageCode, text: unknown) =>
  (typeof text !== 'string' || text === '') && fernlight.data.messages?.[code]?.Message === '<#>';

export const isMessageOpen = (): boolean => document.getElementById('popup_container') !== null;

interface Telling {
  title?: string;
  ok?: string;
  anywhere?: boolean;
}

/** Tells the customer something and waits until it has been read. */
export function tell(
  ...[code, text, { title, ok, anywhere } = {}]:
    | [code: OpenMessageCode, text?: string, options?: Telling]
    | [code: MessageCode, text?: '', options?: Telling]
): Promise<void> {
  return new Promise((resolve) => {
    const said = isWordless(code, text) ? 'QZR-LOGIN-TECH' : code;
    const read = anywhere ? resolve : whileHere(resolve);
    const caption = ok || (isTranslated(said, text) ? literal('LIT_OK') : undefined);
    fernlight.util.displayMessage(said, text, () => read(), { title, ok: caption });
  });
}

/** Tells the customer what the bank has done, in its words or, if it has none, in the app's own. */
export const tellDone = (text: string | undefined, own: string): Promise<void> =>
  tell('PLQ-INFORMATION', asText(text) || own);
