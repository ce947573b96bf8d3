/*
 * Shows a main switch for the card's alerts and one switch for each entry of alertKinds, all
 * handled by dbcAlertConf.
 */
import { Switch } from '../../kit/field/Checkbox.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { alertKinds } from './alertKinds.ts';
import { CardSettings } from './CardSettings.tsx';
import { dbcAlertConf } from './DBC_AlertConf.ts';

/**
 * The ids built from kind must match those that paint ticks. The value in with reaches toggleConf
 * as its first argument, ahead of the input.
 */
export default (
  <CardSettings title="Card alerts" save={dbcAlertConf.saveDetails}>
    <Switch
      id="dbc_alert_stat_option_1"
      detail="The bank alerts you when a card setting changes or stops a payment"
      on={{ change: dbcAlertConf.toggleStat }}
    >
      Alerts for this card
    </Switch>
    <div id="alertMainRow_main_div" class="card-controls">
      <Section title="Alert me about">
        {Object.entries(alertKinds).map(([kind, label]) => (
          <Switch
            key={kind}
            id={`dbc_alertConf_${kind}_0_option_1`}
            with={[kind]}
            on={{ change: dbcAlertConf.toggleConf }}
          >
            {label}
          </Switch>
        ))}
      </Section>
    </div>
  </CardSettings>
);
