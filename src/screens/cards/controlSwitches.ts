import type { CardControl } from '../../bank/cards.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { ask, tell } from '../../shell/question.ts';
import { changeCurrentCard, fetchCardControl } from './shared/cardService.ts';
import { currentControl } from './shared/cards.ts';
import { paintCardNotice } from './shared/face.ts';

type Member = 'stat' | 'bs' | 'ibs';

/** Questions before the customer blocks something. */
const questions: Partial<Record<Member, string>> = {
  bs: 'Do you want block your card temporarily?',
  ibs: 'By enabling block international transaction all your debit card transactions outside India will be blocked.',
};

/** A card that can't be used at all needs no blocks. */
function changeTo(member: Member, value: '0' | '1'): Partial<CardControl> {
  return member === 'stat' && value === '0' ? { stat: '0', bs: '0', ibs: '0' } : { [member]: value };
}

interface Options {
  /** Shows what else depends on the switches. */
  painted?(control?: CardControl): void;
  /** Runs before a change goes to the bank. */
  confirmed?(): void;
  /** Runs when it is unknown what the card may be used for. */
  unknown?(): void;
}

/**
 * Switches that take effect at once, confirmed with the MPIN. They show the bank's values, except while the customer
 * changes them. `ids` are the switches of the page.
 */
export function controlSwitches(
  ids: Partial<Record<Member, string>>,
  { painted, confirmed, unknown }: Options = {},
) {
  function paint(control = currentControl()): void {
    for (const [member, id] of Object.entries(ids)) {
      const box = document.getElementById(id) as HTMLInputElement | null;
      if (box) box.checked = control?.[member as Member] === '1';
    }
    paintCardNotice(control);
    painted?.(control);
  }

  async function change(member: Member, box: HTMLInputElement): Promise<void> {
    const hasLeft = watchScreen();
    const value = box.checked ? '1' : '0';
    const control = currentControl() ?? (await fetchCardControl());
    if (!control) {
      // The switches may still show a change whose new values never came.
      box.checked = !box.checked;
      return;
    }
    const accepted = control[member] !== value ? await order(control, member, value) : undefined;
    if (accepted) await fetchCardControl();
    // Without a change, the switch turns back. A change stands, even if the new values can't be fetched.
    if (!hasLeft()) paint(currentControl() ?? accepted);
  }

  /** Shows the bank's values, which must be fetched again after a change. */
  async function show(): Promise<void> {
    if (currentControl() || (await fetchCardControl())) paint();
    else (unknown ?? paint)();
  }

  /** Returns what the bank has accepted, or undefined if nothing changes. */
  async function order(
    control: CardControl,
    member: Member,
    value: '0' | '1',
  ): Promise<CardControl | undefined> {
    const question = value === '1' && questions[member];
    if (question && !(await ask(question))) return undefined;
    const settings = { ...control, ...changeTo(member, value) };
    const change = { ...settings, myLocation: '' };
    const done = await changeCurrentCard('DBC_EditCardControl', change, show, confirmed);
    if (!done) return undefined;
    await tell('PLQ-INFO-001', done);
    return settings;
  }

  return { paint: () => paint(), show, change };
}
