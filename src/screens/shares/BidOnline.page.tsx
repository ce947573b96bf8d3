/*
 * Lays out a bid from the investor and the paying account, through the prices, to the confirmation
 * and the result. Both footer buttons run the same `proceed`; which step follows is decided by the
 * flow in BidOnline.ts.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderResult } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { bidOptions, chooseClient, proceed } from './BidOnline.ts';
import { BidFields, VerifyView } from './shared/BidFields.tsx';

/**
 * `account` and `applicationNumber` start hidden: the chooser appears once a client ID is taken,
 * the number only for a rights issue. `addBid` starts visible, and `load_BidOnline` decides
 * whether it stays.
 */
export default (
  <Screen title="Bid Online">
    <View name="investor" front footer={<Button run={proceed}>Continue</Button>}>
      <LoadFailure id="clientsFailed" hidden alone title="We couldn't load your registrations" />
      <Field id="clientId" label="Client ID" placeholder="Select Client ID" readonly run={chooseClient} />
      <Summary id="clientRows" />
      <Field
        id="applicationNumber"
        hidden
        kind="code"
        label="Application number (CAFF)"
        hint="On the form the company has sent you"
        maxlength={16}
      />
      <AccountChooser id="account" title="Block the amount in" hidden />
    </View>
    <View name="bids" footer={<Button run={proceed}>Proceed</Button>}>
      <BidFields />
      <Button id="addBid" look="secondary" icon="add" run={bidOptions}>
        Add a bid
      </Button>
    </View>
    <VerifyView />
    <OrderResult />
  </Screen>
);
