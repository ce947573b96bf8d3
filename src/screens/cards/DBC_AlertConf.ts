/*
 * Loads a card's alert settings, lets switches change them and saves them together. cardSettings
 * holds the draft: the toggles write to it through edit, and paint shows it. The settings use '1'
 * and '0', not booleans.
 */
import { type AlertKind, type CardAlerts, fetchCardAlerts } from '../../bank/cards.ts';
import { tick } from '../../kit/field/values.ts';
import { alertKinds } from './alertKinds.ts';
import { cardSettings } from './editing.ts';
import { askAboutCard } from './shared/cardService.ts';
import { returnToCardMenu } from './shared/cards.ts';

const { open, edit, settings, save, backPressed } = cardSettings<CardAlerts>({
  fetch: () => askAboutCard(fetchCardAlerts),
  paint,
  leave: returnToCardMenu,
  change: 'DBC_EditAlert',
  payload: (alerts) => ({ ...alerts, myLocation: '' }),
  done: 'Alert configurations updated successfully',
  title: 'Manage Alerts',
});

export { backPressed, open as load_DBC_AlertConf };

const kinds = Object.keys(alertKinds) as AlertKind[];

function paint(alerts: CardAlerts): void {
  tick('dbc_alert_stat_option_1', alerts.stat === '1');
  // Inert keeps the switches visible but out of reach of taps and focus.
  document.getElementById('alertMainRow_main_div')!.inert = alerts.stat !== '1';
  for (const kind of kinds) tick(`dbc_alertConf_${kind}_0_option_1`, alerts[kind] === '1');
}

export const dbcAlertConf = {
  toggleStat({ checked }: HTMLInputElement): void {
    edit({ stat: checked ? '1' : '0' });
    // Painting from the draft brings back the kinds chosen earlier. The unticking that follows
    // skips edit, so a kind with '1' keeps it while alerts are off.
    paint(settings());
    // If alerts are off, so is every kind. The choice returns with them.
    if (!checked) for (const kind of kinds) tick(`dbc_alertConf_${kind}_0_option_1`, false);
  },
  toggleConf(kind: AlertKind, { checked }: HTMLInputElement): void {
    edit({ [kind]: checked ? '1' : '0' });
  },
  saveDetails: save,
};
