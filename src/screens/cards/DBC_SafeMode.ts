/*
 * Edits safe mode and the single transaction it may let through. The switch and the two buttons go
 * through change, which merges flags into the settings and repaints everything from the result.
 * Moving the limit only edits. On saving, the limit is checked if it is in force, and the whole
 * record is sent.
 */
import { fetchSafeMode, type SafeMode } from '../../bank/cards.ts';
import { tick } from '../../kit/field/values.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { withoutCommas } from '../../shell/amounts/amountTexts.ts';
import { tell } from '../../shell/question.ts';
import { cardSettings } from './editing.ts';
import { flawOfLimit, movedLimit, paintLimit } from './limitSlider.ts';
import { askAboutCard } from './shared/cardService.ts';
import { returnToCardMenu } from './shared/cards.ts';

const slider: ElementId = 'dbc_safemode_range';

const { open, edit, settings, save, backPressed } = cardSettings<SafeMode>({
  fetch: () => askAboutCard(fetchSafeMode, { request: { cid: Qzr.custDetails.custId } }),
  paint,
  leave: returnToCardMenu,
  event: 'card_safe_mode_save',
  // A limit that isn't in force is not checked, so a leftover value can't hold up saving.
  flaw: ({ lmt, mxl, lmtstat }) => (lmtstat === '1' ? flawOfLimit(lmt, mxl) : undefined),
  change: 'DBC_EditSafeMode',
  // Amounts go out without grouping commas, for example '25,000' as '25000'.
  payload: (mode) => ({ ...mode, lmt: withoutCommas(mode.lmt), mxl: withoutCommas(mode.mxl) }),
  title: 'Safe Mode',
});

export { backPressed, open as load_DBC_SafeMode };

function paint({ sfl, enfl, lmtstat, lmt, mxl }: SafeMode): void {
  tick('dbc_safemode_sfl_option_1', sfl === '1');
  showIf(sfl === '1', 'SafeModeRow_main_div');
  // These two tests are opposites, so one of the two blocks shows and the other is hidden.
  showIf(enfl !== '1', 'trans_txt2_ctrl_grp_div');
  showIf(enfl === '1', 'trans_txt_ctrl_grp_div');
  showIf(lmtstat === '1', 'limitRow_main_div');
  if (lmtstat === '1') paintLimit(slider, lmt, mxl);
}

function change(changes: Partial<SafeMode>): void {
  edit(changes);
  // Paints the merged settings, since changes holds only some of the members paint needs.
  paint(settings());
}

/** Switching it on or off ends the allowance given before. */
function enableSafeMode({ checked }: HTMLInputElement): void {
  change({ sfl: checked ? '1' : '0', enfl: '0', lmtstat: '0' });
  void tell(
    'PLQ-INFORMATION',
    checked
      ? 'By enabling the safe mode, all your card transactions will be disabled by default. Click on the Enable transaction to allow only 1 transaction'
      : 'Safe mode is disabled. Click save to update the changes.',
  );
}

export const dbcSafeMode = {
  enableSafeMode,
  // Both flags change together, so the limit row appears with the allowance and goes with it.
  enableTrans: (): void => change({ enfl: '1', lmtstat: '1' }),
  disableTrans: (): void => change({ enfl: '0', lmtstat: '0' }),
  // Skips change, so the slider isn't repainted while the customer drags it.
  onInput: (range: HTMLInputElement): void => edit({ lmt: movedLimit(range) }),
  saveDetails: save,
};
