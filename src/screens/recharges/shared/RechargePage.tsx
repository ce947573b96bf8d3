import type { ComponentChildren } from 'preact';
import { AccountChooser } from '../../../kit/accounts/AccountChooser.tsx';
import { NetworkMark } from '../../../kit/billers/NetworkMark.tsx';
import { Button } from '../../../kit/button/Button.tsx';
import { ConfirmView } from '../../../kit/order/OrderScreen.tsx';
import { Screen } from '../../../kit/page/Screen.tsx';
import { AfterResult, ResultView } from '../../../kit/result/ResultView.tsx';
import { View } from '../../../kit/views/View.tsx';
import { RechargeFields } from './RechargeFields.tsx';

interface Props {
  /** The accounts appear once they are unlocked. */
  beforeLogin?: boolean;
  /** What else the customer can do after a recharge. */
  children?: ComponentChildren;
}

export function RechargePage({ beforeLogin, children }: Props) {
  return (
    <Screen title="Recharge" beforeLogin={beforeLogin}>
      <View name="form" front footer={<Button run="proceed">Proceed</Button>}>
        <RechargeFields />
        <AccountChooser id="FromAccRow" title="Pay from" hidden={beforeLogin} />
      </View>
      <ConfirmView>
        <NetworkMark />
      </ConfirmView>
      <ResultView
        buttons={[
          { label: 'New recharge', run: 'anotherRecharge', after: ['success'] },
          { label: 'Done', run: 'leave' },
        ]}
      >
        <NetworkMark />
        <AfterResult verdicts={['success']}>{children}</AfterResult>
      </ResultView>
    </Screen>
  );
}
