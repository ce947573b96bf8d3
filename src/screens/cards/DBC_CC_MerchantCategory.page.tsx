import { Checkbox } from '../../kit/field/Checkbox';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { HeaderButton } from '../../kit/page/Screen';
import { CardSettings } from './CardSettings';

export default (
  <CardSettings title="Block merchants" save="dbcMerchantCatgory.saveMCC">
    <p>Whom you tick here gets no payments from this card.</p>
    <List id="merchantGroups" node="fetchMccgrp" iface="DBC_FetchMCC">
      <div class="merchant-group">
        <Checkbox field="blocked" on={{ change: 'dbc_toggleCheckParent' }}>
          <Text field="mccGrpCategory" />
        </Checkbox>
        <HeaderButton run="dbc_merchantAddRow" icon="down" label="What belongs to it" opens />
      </div>
    </List>
    <div id="merchantBox" class="dispnone">
      <List id="merchants" node="listMccModel" iface="DBC_Merchants">
        <Checkbox field="blocked" on={{ change: 'dbc_toggleCheckChild' }}>
          <Text field="mccnm" />
        </Checkbox>
      </List>
    </div>
  </CardSettings>
);
