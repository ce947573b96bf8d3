import type { JSX } from 'preact';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Switch } from '../../kit/field/Checkbox';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { HeaderButton, Screen } from '../../kit/page/Screen';
import { Tabs } from '../../kit/tabs/Tabs';
import { View } from '../../kit/views/View';
import { SaveButton } from './CardSettings';
import { abroadTab, homeTab } from './ids';
import { LimitSlider } from './LimitSlider';
import { CardInHand } from './shared/CardInHand';

/** What a card can be used for at home and abroad, and up to which amount. */
export function ChannelLimits({ abroad = false }: { abroad?: boolean }): JSX.Element {
  const tabs = [
    { id: homeTab, label: 'Domestic limits', panel: 'homeNote' },
    { id: abroadTab, label: 'International limits', panel: 'InterText_ul' },
  ];
  return (
    <Screen title="Card limits">
      <View name="limits" front footer={<SaveButton run="dbcTransType.saveDetails" />}>
        <CardInHand />
        <Tabs label="Where you pay" tabs={tabs} selected={tabs[abroad ? 1 : 0].id} run="fetchTransType" />
        <p id="homeNote" class={abroad ? 'dispnone' : ''}>
          Choose how this card can be used in India.
        </p>
        <p id="InterText_ul" class={abroad ? '' : 'dispnone'}>
          Choose how this card can be used outside India. Limits are in rupees.
        </p>
        <List id="transtype" node="channels" iface="populateTransType">
          <div class="card-channel">
            <div class="card-channel-head">
              <Switch field="open" on={{ change: 'toggleBlock' }}>
                <Text field="deliveryChannel" />
                <small>
                  <Text field="limit" />
                </small>
              </Switch>
              <HeaderButton run="toggleLimit" icon="down" label="Limit" opens />
            </div>
            <div class="card-channel-limit dispnone">
              <LimitSlider id="tranM_0" label="Limit" moved="onInput" />
            </div>
          </div>
        </List>
      </View>
      <AuthoriseView />
    </Screen>
  );
}
