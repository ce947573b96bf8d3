import { Button } from '../../kit/button/Button.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { View } from '../../kit/views/View.tsx';
import { brokers, brokerTerms } from './brokers.ts';
import { acceptbtnonclick, cancelbtnonclick, TradingAccountlistClick } from './OpenTradingAccount.ts';

export default (
  <Screen title="Open trading account" layout="NewLayout">
    <View name="brokers" front>
      <p>Choose the broker you want to trade with.</p>
      {Object.entries(brokers).map(([name, { label }]) => (
        <ListRow key={name} icon="investment" title={label} run={TradingAccountlistClick} with={[name]} />
      ))}
    </View>
    <Sheet
      id={brokerTerms}
      title="Before you go on"
      footer={
        <>
          <Button look="secondary" run={cancelbtnonclick}>
            Cancel
          </Button>
          <Button run={acceptbtnonclick}>Accept</Button>
        </>
      }
    >
      <ul>
        <li>The trading account is a contract between you and the broker. The bank is not a party to it.</li>
        <li>What you enter on the broker's page goes to the broker.</li>
        <li>The page opens in your phone's browser, and you are logged out here.</li>
      </ul>
      <p>
        By clicking on <b>'Accept'</b>, please note that - You confirm having read and accepted the above and
        have decided to proceed further.
      </p>
    </Sheet>
  </Screen>
);
