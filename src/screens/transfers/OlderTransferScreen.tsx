/*
 * Provides one page layout for several transfers that differ in title, kinds of payees and
 * remarks. It holds the form, the confirmation, the TPIN step and the result, in the order in
 * which the customer meets them. The logic stays outside: the layout refers to its own handlers by
 * name and takes just `changed` from the page that uses it.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { FavouriteButton, FavouriteName } from '../../kit/favourites/FavouriteName.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Select } from '../../kit/field/Select.tsx';
import type { Operation } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AfterResult, ResultView } from '../../kit/result/ResultView.tsx';
import { OrderSummary } from '../../kit/summary/Summary.tsx';
import { TpinView } from '../../kit/tpinProof/TpinView.tsx';
import { View } from '../../kit/views/View.tsx';
import type { Option } from '../../runtime/page/options.ts';
import { MoneyFields } from './shared/TransferScreen.tsx';

/**
 * `kinds` needs at least one option, because the first one's value is read as the initial choice
 * and an empty array would throw there.
 */
interface Props {
  title: string;
  /** Kinds of payees. The first is selected. */
  kinds: Option[];
  /** Runs when the customer selects another kind. */
  changed: Operation;
  /**
   * Handed on to MoneyFields as it is, and undefined when a page leaves it out.
   */
  needsRemarks?: boolean;
}

/** The page of a transfer that is confirmed with OTP and TPIN. `olderTransfer` leads through its views. */
export function OlderTransferScreen({ title, kinds, changed, needsRemarks }: Props) {
  // Handlers such as 'validateTransferDiv' and 'transferconf' are strings, so a renamed function
  // has to be renamed here too. The favourite button is limited to successful and pending
  // transfers.
  return (
    <Screen title={title}>
      <View name="form" front footer={<Button run="validateTransferDiv">Proceed</Button>}>
        <Choice
          id="payeeKind"
          label="Pay"
          look="row"
          options={kinds}
          value={kinds[0].val}
          on={{ change: changed }}
        />
        <Select id="payee" label="Pay to" placeholder="Please Select" on={{ change: 'showPayee' }} />
        <p id="payeeDetail" />
        <Button id="addPayee" look="quiet" icon="addPayee" run="addPayee" hidden>
          Add payee
        </Button>
        <MoneyFields needsRemarks={needsRemarks} />
        <AccountChooser id="fromAccount" title="Pay from" balance="Within" />
      </View>
      <View name="confirm" textId="orderRows" footer={<Button run="transferconf">Confirm</Button>}>
        <OrderSummary id="orderRows" />
      </View>
      <TpinView />
      <ResultView buttons={[{ label: 'Done', run: 'transferBack' }]}>
        <AfterResult verdicts={['success', 'pending']}>
          <FavouriteButton />
        </AfterResult>
      </ResultView>
      <FavouriteName />
    </Screen>
  );
}
