/*
 * Lays out the choice of a wallet statement: a card, the kind of transactions and a period. Two
 * notices start hidden, one for a failed load, whose button loads the cards again, and one for a
 * customer without a card of their own.
 */
import { transactionKinds } from '../../bank/wallet.ts';
import { Button } from '../../kit/button/Button.tsx';
import { RecordChooser } from '../../kit/carousel/RecordChooser.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf } from '../../kit/form/Text.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { launchView, paintDashboardCardList, settodate } from './PZWallet_ViewStatementMenu.ts';
import type { ShownCard } from './shared/cards.ts';
import { WalletCardFace } from './shared/WalletCardFace.tsx';

const card = fieldsOf<ShownCard>();

/**
 * Top-ups are chosen from the start, so there is always a kind to ask for. The option values come
 * from the same constants as the default, which keeps the two matching. Changing the From date
 * runs settodate, while the To date has no handler.
 */
export default (
  <Screen title="Wallet statement" footer={<Button run={launchView}>View</Button>}>
    <RecordChooser
      id="walletCard"
      title="Card"
      names={[card.cardName, card.shownNumber]}
      node="PelzoaBeneficiaryRes"
      iface="OnUsWalletAPI_ManageBeneficiary"
    >
      <WalletCardFace />
    </RecordChooser>
    <LoadFailure
      id="cardsFailed"
      hidden
      alone
      title="We couldn't load your cards"
      run={paintDashboardCardList}
    />
    <EmptyState id="noCard" hidden alone icon="wallet" title="You have no card of your own" />
    <Choice
      id="selectedTranType"
      label="Transactions"
      look="row"
      value={transactionKinds.topUps}
      options={[
        { val: transactionKinds.topUps, desc: 'Top-ups' },
        { val: transactionKinds.payments, desc: 'Payments' },
      ]}
    />
    <div class="field-pair">
      <Field id="FromDate" kind="date" label="From" on={{ change: settodate }} />
      <Field id="ToDate" kind="date" label="To" />
    </div>
  </Screen>
);
