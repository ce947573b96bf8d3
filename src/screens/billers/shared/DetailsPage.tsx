import type { ComponentChildren } from 'preact';
import { NetworkMark } from '../../../kit/billers/NetworkMark.tsx';
import { Screen } from '../../../kit/page/Screen.tsx';
import { Summary } from '../../../kit/summary/Summary.tsx';
import { View } from '../../../kit/views/View.tsx';
import { RegisteredBillers } from './RegisteredBillers.tsx';

interface Props {
  title: string;
  automatic?: boolean;
  /** What can be done with the biller whose details are open. */
  footer?: ComponentChildren;
}

/** Registered billers with their details. `detailsViews` is its behaviour. */
export function DetailsPage({ title, automatic, footer }: Props) {
  return (
    <Screen title={title}>
      <View name="list" front>
        <RegisteredBillers automatic={automatic} run="viewDetailsofBiller" />
      </View>
      <View name="details" footer={footer}>
        <Summary id="billerRows" />
        <NetworkMark />
      </View>
    </Screen>
  );
}
