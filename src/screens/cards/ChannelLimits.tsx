/*
 * Draws the card's channels as a list, each entry with a switch for use and a slider for its limit
 * that opens below it. Both tabs share this list; their panels are just the two notes, and a
 * change of tab runs fetchTransType. The component keeps no state of its own and leaves switching,
 * sliding and saving to channelLimits.ts.
 */
import { Switch } from '../../kit/field/Checkbox.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { HeaderButton, Screen } from '../../kit/page/Screen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { View } from '../../kit/views/View.tsx';
import { SaveButton } from './CardSettings.tsx';
import {
  fetchTransType,
  onInput,
  proceed,
  type ShownChannel,
  toggleBlock,
  toggleLimit,
} from './channelLimits.ts';
import { abroadTab, homeTab } from './ids.ts';
import { LimitSlider } from './LimitSlider.tsx';
import { CardInHand } from './shared/CardInHand.tsx';

/**
 * Ties the entry's fields to ShownChannel: open drives the switch, the other two are shown as
 * text.
 */
const channel = fieldsOf<ShownChannel>();

/** What a card can be used for at home and abroad, and up to what amount. */
export function ChannelLimits({ abroad = false }: { abroad?: boolean }) {
  // The order counts, since abroad picks the selected tab by its index. Each panel must be the id
  // of a note below.
  const tabs = [
    { id: homeTab, label: 'Domestic limits', panel: 'homeNote' },
    { id: abroadTab, label: 'International limits', panel: 'InterText_ul' },
  ];
  // The note that starts visible has to belong to the selected tab, so both depend on abroad.
  return (
    <Screen title="Card limits">
      <View name="limits" front footer={<SaveButton run={proceed} />}>
        <CardInHand />
        <Tabs label="Where you pay" tabs={tabs} selected={tabs[abroad ? 1 : 0].id} run={fetchTransType} />
        <p id="homeNote" class={abroad ? 'dispnone' : ''}>
          Choose how this card can be used in India.
        </p>
        <p id="InterText_ul" class={abroad ? '' : 'dispnone'}>
          Choose how this card can be used outside India. Limits are in rupees.
        </p>
        <List id="transtype" node="channels" iface="populateTransType">
          <div class="card-channel">
            <div class="card-channel-head">
              <Switch field={channel.open} on={{ change: toggleBlock }}>
                <Text field={channel.deliveryChannel} />
                <small>
                  <Text field={channel.limit} />
                </small>
              </Switch>
              <HeaderButton run={toggleLimit} icon="down" label="Limit" opens />
            </div>
            <div class="card-channel-limit dispnone">
              <LimitSlider id="tranM_0" label="Limit" moved={onInput} />
            </div>
          </div>
        </List>
      </View>
    </Screen>
  );
}
