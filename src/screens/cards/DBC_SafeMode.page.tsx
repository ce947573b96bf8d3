/*
 * Lays out the safe mode switch and, below it, a section for allowing one transaction. The section
 * holds two alternatives, one offering the transaction and one offering to withdraw it, and paint
 * in the sibling module chooses between them by ID. The section and the second alternative start
 * hidden until settings are painted. The slider has a row of its own because its visibility
 * follows a separate flag.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Switch } from '../../kit/field/Checkbox.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { CardSettings } from './CardSettings.tsx';
import { dbcSafeMode } from './DBC_SafeMode.ts';
import { LimitSlider } from './LimitSlider.tsx';

export default (
  <CardSettings title="Safe mode" save={dbcSafeMode.saveDetails}>
    <Switch
      id="dbc_safemode_sfl_option_1"
      blocks
      detail="The card is locked, except for single payments you allow here"
      on={{ change: dbcSafeMode.enableSafeMode }}
    >
      Safe mode
    </Switch>
    <Section id="SafeModeRow_main_div" hidden title="One transaction">
      <div id="trans_txt2_ctrl_grp_div">
        <p>Are you about to pay with this card? Allow a single transaction; safe mode stays on after it.</p>
        <Button id="dbc_safemode_enableBtn" look="secondary" run={dbcSafeMode.enableTrans}>
          Enable transaction
        </Button>
      </div>
      <div id="trans_txt_ctrl_grp_div" class="dispnone">
        <p>Once saved, the next transaction goes through, up to your limit.</p>
        <div id="limitRow_main_div">
          <LimitSlider id="dbc_safemode_range" label="Limit" moved={dbcSafeMode.onInput} />
        </div>
        <Button id="dbc_safemode_disableBtn" look="secondary" run={dbcSafeMode.disableTrans}>
          Disable transaction
        </Button>
      </div>
    </Section>
  </CardSettings>
);
