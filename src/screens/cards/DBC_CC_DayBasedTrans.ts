/*
 * Lets the customer set a daily limit for the card or go back to the default. The switch and the
 * slider write to the draft in cardSettings, and Save checks and sends it. The switch asks for
 * confirmation first; the slider doesn't.
 */
import { type DailyLimit, fetchDailyLimit } from '../../bank/cards.ts';
import { tick } from '../../kit/field/values.ts';
import { withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { ask } from '../../shell/question.ts';
import { cardSettings } from './editing.ts';
import { flawOfLimit, movedLimit, paintLimit } from './limitSlider.ts';
import { askAboutCard } from './shared/cardService.ts';
import { returnToCardSettings } from './shared/cards.ts';

const slider: ElementId = 'dbc_daybased_range';

const { open, edit, settings, save, backPressed } = cardSettings<DailyLimit>({
  fetch: () => askAboutCard(fetchDailyLimit),
  paint(limit) {
    paintSwitch(isOn(limit));
    paintLimit(slider, limit.custsetlimit, limit.maxlimit);
  },
  leave: returnToCardSettings,
  event: 'card_daily_limit_save',
  // The card's maximum only matters while the customer's own limit is on.
  flaw: (limit) => flawOfLimit(limit.custsetlimit, isOn(limit) ? limit.maxlimit : ''),
  change: 'DBC_EditDaybasedTrans',
  // Sends a copy with the commas removed, so the draft keeps its amounts as they are.
  payload: (limit) => ({
    ...limit,
    custsetlimit: withoutCommas(limit.custsetlimit),
    maxlimit: withoutCommas(limit.maxlimit),
  }),
  done: 'Your daily limit has been updated successfully.',
});

export { backPressed, open as load_DBC_CC_DayBasedTrans };

/**
 * Accepts two forms of "on", because toggleStat puts a boolean in the draft where '1' may have
 * been.
 */
const isOn = ({ daylimitstatus }: DailyLimit) => daylimitstatus === '1' || daylimitstatus === true;

function paintSwitch(on: boolean): void {
  tick('dbc_daybased_limitstat_option_1', on);
  document.getElementById('LimitRow_main_div')!.inert = !on;
}

async function toggleStat({ checked }: HTMLInputElement): Promise<void> {
  const question = checked
    ? 'By enabling the daily limit, you can set your daily card limit of your choice within default card limit .Do you want to proceed?'
    : 'By disabling the daily limit, default card limits applicable will be set.Do you want to proceed?';
  if (await ask(question)) edit({ daylimitstatus: checked });
  // The tap has already moved the switch, so it is painted from the draft after either answer.
  // After a no, this puts it back.
  paintSwitch(isOn(settings()));
}

export const dbcDayBasedTrans = {
  toggleStat,
  onInput: (range: HTMLInputElement): void => edit({ custsetlimit: movedLimit(range) }),
  saveDetails: save,
};
