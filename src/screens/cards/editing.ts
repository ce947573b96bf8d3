import type { CardChange } from '../../bank/cards.ts';
import { wayBack } from '../../kit/views/wayBack.ts';
import { update } from '../../runtime/update.ts';
import { reportTap } from '../../shell/analytics.ts';
import { reactWith } from '../../shell/navigation/reactions.ts';
import { ask, tell } from '../../shell/question.ts';
import { saveButton } from './ids.ts';
import { changeCurrentCard } from './shared/cardService.ts';
import { paintCardInHand } from './shared/face.ts';

/** Whether the customer has made changes that the bank doesn't have yet. */
let isChanged = false;

export const hasChanged = (): boolean => isChanged;

export function markChanged(changed = true): void {
  isChanged = changed;
  (document.getElementById(saveButton) as HTMLButtonElement).disabled = !changed;
  reactWith({ beforeHome: leaveEditing });
}

/** Asks before leaving a page drops its changes. */
export async function leaveEditing(leave: () => void, isLost = isChanged): Promise<void> {
  if (!isLost || (await ask('Do you want discard the changes?'))) leave();
}

interface Rules<Settings> {
  fetch(): Promise<Settings | undefined>;
  paint(settings: Settings): void;
  /** Returns to where the page was opened. */
  leave(): void;
  change: CardChange;
  /** What is sent to the bank; by default, the settings as they are. */
  payload?(settings: Settings): object;
  /** Reported when the customer saves. */
  event?: string;
  /** Why the settings can't be saved as they are. */
  flaw?(settings: Settings): string | undefined;
  /** What the customer reads when the bank has saved them; by default, the bank's own text. */
  done?: string;
  title?: string;
}

/**
 * A page on which the customer edits the settings of a card. They are fetched as a whole when it opens, changed on the
 * page alone, and sent back as a whole when the customer saves and enters the MPIN. If they are refused, the page keeps
 * the changes.
 */
export function cardSettings<Settings extends object>(rules: Rules<Settings>) {
  const { leave, change, payload = (settings) => settings } = rules;
  let settings = {} as Settings;

  /** Shows the bank's values. They replace what the customer has typed while the page waited for them. */
  async function show(): Promise<void> {
    paintCardInHand();
    const found = await rules.fetch();
    if (!found) return leave();
    settings = found;
    rules.paint(settings);
    markChanged(false);
  }

  return {
    open: show,
    /** Changes the settings on the page. */
    edit(changes: Partial<Settings>): void {
      update(settings, changes);
      markChanged();
    },
    settings: () => settings,
    async save(): Promise<void> {
      if (rules.event) reportTap(rules.event);
      const flaw = rules.flaw?.(settings);
      if (flaw) {
        await tell('PLQ-INFO-001', flaw);
        return;
      }
      const done = await changeCurrentCard(change, payload(settings), show);
      if (!done) return;
      markChanged(false);
      await tell('PLQ-INFO-001', rules.done ?? done, { title: rules.title });
      leave();
    },
    backPressed: wayBack(() => void leaveEditing(leave)),
  };
}
