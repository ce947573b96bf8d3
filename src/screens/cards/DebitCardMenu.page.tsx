/*
 * Lays out the customer's debit cards as a carousel, with the actions for the selected card below
 * it. Turning the carousel changes the card, and the sibling module then updates the controls. Two
 * groups of rows carry the card-controls class, which the module makes inert for a card that can
 * do nothing but have its PIN set. The PIN row stands between them, outside both, so that it keeps
 * working for such a card.
 */
import { Carousel } from '../../kit/carousel/Carousel.tsx';
import { Switch } from '../../kit/field/Checkbox.tsx';
import { fieldsOf } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { PromotionRow } from '../../kit/promotions/PromotionRow.tsx';
import { debitcardmenu } from './DebitCardMenu.ts';
import { CardFace } from './shared/CardFace.tsx';
import { CardNotice } from './shared/CardInHand.tsx';
import type { ShownDebitCard } from './shared/face.ts';

const card = fieldsOf<ShownDebitCard>();

/**
 * A new row belongs inside a card-controls container if it must stop working for PIN-only cards,
 * and outside if it must not. The block switch's ID is the one the sibling module gives to
 * controlSwitches, and its with list names the member it changes.
 */
export default (
  <Screen title="Debit cards">
    <p class="card-greeting">
      Welcome,
      <strong id="customer_nm" />
    </p>
    <Carousel id="debit_card_carousel" label="Your debit cards" names={[card.kind, card.digits]}>
      <List id="debitCards" node="cards" iface="DBC_ListCardDetails">
        <CardFace />
      </List>
    </Carousel>
    <CardNotice />
    <div class="card-controls">
      <ListRow
        icon="warning"
        title="Lost or stolen?"
        detail="Hotlist this card to block it permanently"
        run={debitcardmenu.debitCardHotList}
      />
      <Switch
        id="dbc_cc_cardBlk_option_1"
        blocks
        icon="lock"
        detail="Misplaced your card? Block it until you find it"
        with={['bs']}
        on={{ change: debitcardmenu.dbc_cc_toggleCrdBlk }}
      >
        Block for now
      </Switch>
    </div>
    <ListRow
      icon="pin"
      title="Set/Reset PIN"
      run={debitcardmenu.onClickTxnMenu}
      with={['DBC_InstantPinGeneration', 'card_reset_pin']}
    />
    <div class="card-controls">
      <ListRow
        icon="settings"
        title="Settings"
        detail="Limits, merchants and international use"
        run={debitcardmenu.openSettings}
      />
      <ListRow
        icon="safeMode"
        title="Safe mode"
        detail="Always locked, except for single payments you allow"
        run={debitcardmenu.onClickTxnMenu}
        with={['DBC_SafeMode', 'card_safe_mode']}
      />
      <ListRow
        icon="alert"
        title="Manage alerts"
        run={debitcardmenu.onClickTxnMenu}
        with={['DBC_AlertConf', 'card_manage_alerts']}
      />
    </div>
    <PromotionRow node="DebitPromo" field="imageUrl" />
  </Screen>
);
