/*
 * Lays out the settings of the card in hand: a switch for using it at all, then the blocks and
 * limits that depend on that switch. The dependent rows share one container, which the sibling
 * module makes inert while the card can't be used. The use switch has to stay outside that
 * container, or it could not be turned on again. Each switch names its member of the control
 * record in its with list, and the rows pass a screen name and a second string to one shared
 * handler.
 */
import { Switch } from '../../kit/field/Checkbox.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PromotionRow } from '../../kit/promotions/PromotionRow.tsx';
import { dbcControlConf } from './DBC_ControlConfiguration.ts';
import { CardInHand } from './shared/CardInHand.tsx';

/**
 * The IDs tie this markup to the sibling module, which looks up the switches, the container and
 * the daily limit row by them. Change them in both places together.
 */
export default (
  <Screen title="Card settings">
    <CardInHand />
    <Switch
      id="dbc_cc_stat_option_1"
      icon="card"
      detail="When off, the card can't be used and loses the blocks below"
      with={['stat']}
      on={{ change: dbcControlConf.toggleStat }}
    >
      Use this card
    </Switch>
    <div id="grid_row_5_main_div" class="card-controls">
      <Switch
        id="dbc_cc_cardBlk_option_1"
        blocks
        icon="lock"
        detail="Misplaced your card? Block it until you find it"
        with={['bs']}
        on={{ change: dbcControlConf.dbc_cc_toggleCrdBlk }}
      >
        Block for now
      </Switch>
      <Switch
        id="dbc_cc_interBlk_option_1"
        blocks
        icon="international"
        detail="No payments or cash outside India"
        with={['ibs']}
        on={{ change: dbcControlConf.dbc_cc_toggleIntCrdBlk }}
      >
        Block international use
      </Switch>
      <ListRow
        icon="cardLimit"
        title={
          <>
            Modify domestic/
            <wbr />
            international limits
          </>
        }
        detail="For shops, cash and online payments"
        run={dbcControlConf.onClickTxnMenu}
        with={['DBC_CC_TransType', 'card_modify_limits']}
      />
      <ListRow
        id="DailyLimit_Row_ul"
        icon="limit"
        title="Daily limit"
        detail="The most you can spend with this card in a day"
        run={dbcControlConf.onClickTxnMenu}
        with={['DBC_CC_DayBasedTrans', 'card_daily_limit']}
      />
      <ListRow
        icon="shopping"
        title="Block merchant"
        detail="By merchant category"
        run={dbcControlConf.onClickTxnMenu}
        with={['DBC_CC_MerchantCategory', 'card_block_merch']}
      />
    </div>
    <PromotionRow node="DebitPromo" field="imageUrl" />
  </Screen>
);
