import type { LiteralId, MessageCode, MessageKind } from '../appconfig/catalogue.ts';
import { type MessageBox, showMessageBox } from './messageBox.ts';
import { fernlight, publish } from './namespace.ts';
import { isNull } from './values.ts';

type MessageAnswer = (answer: boolean | string) => void;

export type { LiteralId, MessageCode };

/** What a message has instead of the usual title, captions and answer to the escape key. */
type OwnTexts = Partial<Pick<MessageBox, 'title' | 'ok' | 'cancel' | 'escape'>>;

interface Kind {
  box: 'alert' | 'confirm' | 'prompt';
  literal: LiteralId;
  title: string;
  icon: string;
}

const kinds: Record<MessageKind, Kind> = {
  I: { box: 'alert', literal: 'LIT_DISP_MSG_INFO', title: 'Information', icon: 'info.png' },
  E: { box: 'alert', literal: 'LIT_DISP_MSG_ERROR', title: 'Error', icon: 'error.png' },
  W: { box: 'alert', literal: 'LIT_DISP_MSG_WARNING', title: 'Warning', icon: 'warning.png' },
  S: { box: 'alert', literal: 'LIT_DISP_MSG_SUCCESS', title: 'Success', icon: 'Success.png' },
  C: {
    box: 'confirm',
    literal: 'LIT_DISP_MSG_CONFIRMATION',
    title: 'Confirmation',
    icon: 'confirmation.png',
  },
  P: { box: 'prompt', literal: 'LIT_DISP_MSG_PROMPT', title: 'Prompt', icon: 'prompt.png' },
};

/**
 * Shows a message of the catalogue. `texts` fills its placeholders, several texts joined by "<#>"; the callback may
 * take its place if there are none.
 */
function displayMessage(code: MessageCode, answered?: MessageAnswer): void;
function displayMessage(
  code: MessageCode,
  texts: unknown,
  answered?: MessageAnswer | '',
  own?: OwnTexts,
): void;
function displayMessage(code: MessageCode, second?: unknown, third?: unknown, own: OwnTexts = {}): void {
  const { messages } = fernlight.data;
  if (!messages) {
    // A link that starts the app may have something to say before the catalogue is there.
    setTimeout(displayMessage, 100, code, second, third, own);
    return;
  }
  const callback = isNull(third) ? second : third;
  const texts = isNull(third) && typeof second === 'function' ? undefined : second;
  const entry = messages[code];
  const message = entry?.Message ?? `Error Code ${code} is Missing. Please Contact Helpdesk.`;
  const kind = kinds[(entry?.type ?? 'E') as MessageKind] as Kind | undefined;

  showMessageBox({
    kind: kind?.box ?? 'alert',
    ...own,
    title: own.title || (kind ? literal(kind.literal) || kind.title : ''),
    message: typeof texts === 'string' ? fillPlaceholders(message, texts) : message,
    icon: kind?.box === 'alert' ? fernlight.plugin.image(kind.icon) : undefined,
    answered: typeof callback === 'function' ? (callback as MessageAnswer) : undefined,
  });
}

/** The caption that the catalogue of the user's language has for an id; empty when it has none. */
export function literal(id: LiteralId): string {
  return fernlight.data.lits?.[id]?.Description ?? '';
}

function fillPlaceholders(message: string, texts: string): string {
  // A function as replacement: a text such as "$&" must stay as it is.
  return texts.split('<#>').reduce((filled, text) => filled.replace('<#>', () => text), message);
}

const util = { displayMessage };
publish(fernlight.util, util);
declare module './namespace.ts' {
  interface Util extends Published<typeof util> {}
  interface Data {
    /** Catalogues of the user's language, by code and by literal id. */
    messages?: Record<string, { Message: string; type: string }>;
    lits?: Record<string, { Description: string }>;
  }
}
