import { Button } from '../../kit/button/Button';
import { RecordChooser } from '../../kit/carousel/RecordChooser';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { LoadFailure } from '../../kit/emptyState/LoadFailure';
import { Choice } from '../../kit/field/Choice';
import { Field } from '../../kit/field/Field';
import { Screen } from '../../kit/page/Screen';
import { transactionKinds } from './shared/records';
import { WalletCardFace } from './shared/WalletCardFace';

export default (
  <Screen title="Wallet statement" footer={<Button run="launchView">View</Button>}>
    <RecordChooser
      id="walletCard"
      title="Card"
      names={['cardName', 'cardId']}
      node="PelzoaBeneficiaryRes"
      iface="OnUsWalletAPI_ManageBeneficiary"
    >
      <WalletCardFace />
    </RecordChooser>
    <LoadFailure
      id="cardsFailed"
      hidden
      alone
      title="Your cards didn't arrive"
      run="paintDashboardCardList"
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
    <div class="period">
      <Field id="FromDate" kind="date" label="From" on={{ change: 'settodate' }} />
      <Field id="ToDate" kind="date" label="To" />
    </div>
  </Screen>
);
