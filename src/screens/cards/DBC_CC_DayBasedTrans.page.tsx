/*
 * Offers a switch for the customer's own daily limit and a slider for its amount.
 * DBC_CC_DayBasedTrans.ts makes the slider's container, LimitRow_main_div, inert while the switch
 * is off, so that id must stay.
 */
import { Switch } from '../../kit/field/Checkbox.tsx';
import { CardSettings } from './CardSettings.tsx';
import { dbcDayBasedTrans } from './DBC_CC_DayBasedTrans.ts';
import { LimitSlider } from './LimitSlider.tsx';

export default (
  <CardSettings title="Daily limit" save={dbcDayBasedTrans.saveDetails}>
    <Switch
      id="dbc_daybased_limitstat_option_1"
      detail="When off, the card's default limit applies"
      on={{ change: dbcDayBasedTrans.toggleStat }}
    >
      My own daily limit
    </Switch>
    <div id="LimitRow_main_div" class="card-controls">
      <LimitSlider id="dbc_daybased_range" label="Limit per day" moved={dbcDayBasedTrans.onInput} />
    </div>
  </CardSettings>
);
