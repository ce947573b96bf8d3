/*
 * Lays out the merchant blocks as two lists: groups, each with a checkbox and an opener, and one
 * member list in a box that starts hidden. The handlers in the sibling module fill that box and
 * move it below the group being opened, so the markup needs a single member list for all groups.
 * Ticks change the settings held in memory, and the save operation given to CardSettings sends
 * them.
 */
import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { HeaderButton } from '../../kit/page/Screen.tsx';
import { CardSettings } from './CardSettings.tsx';
import {
  dbc_merchantAddRow,
  dbc_toggleCheckChild,
  dbc_toggleCheckParent,
  dbcMerchantCatgory,
  type ShownCategory,
  type ShownMerchant,
} from './DBC_CC_MerchantCategory.ts';

const category = fieldsOf<ShownCategory>();
const merchant = fieldsOf<ShownMerchant>();

export default (
  <CardSettings title="Block merchant" save={dbcMerchantCatgory.saveMCC}>
    <p>This card won't work at the merchants you select.</p>
    <List id="merchantGroups" node="fetchMccgrp" iface="DBC_FetchMCC">
      <div class="merchant-group">
        <Checkbox field={category.blocked} on={{ change: dbc_toggleCheckParent }}>
          <Text field={category.mccGrpCategory} />
        </Checkbox>
        <HeaderButton run={dbc_merchantAddRow} icon="down" label="What this category includes" opens />
      </div>
    </List>
    <div id="merchantBox" class="dispnone">
      <List id="merchants" node="listMccModel" iface="DBC_Merchants">
        <Checkbox field={merchant.blocked} on={{ change: dbc_toggleCheckChild }}>
          <Text field={merchant.mccnm} />
        </Checkbox>
      </List>
    </div>
  </CardSettings>
);
