import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { ResultView } from '../../kit/result/ResultView.tsx';
import { OrderSummary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { additionFields } from './instructionFields.ts';
import { InstructionTerms, RepetitionFields } from './shared/InstructionParts.tsx';
import { MoneyFields } from './shared/TransferScreen.tsx';

export default (
  <Screen title="New standing instruction">
    <View name="form" front footer={<Button run="StandingInstruction_Addition.proceed">Proceed</Button>}>
      <Field id="To_Accnt" kind="number" label="Pay to" hint="An account of this bank" maxlength={20} />
      <MoneyFields ids={additionFields} />
      <AccountChooser id="FromAccRow" title="Pay from" />
      <RepetitionFields ids={additionFields} />
    </View>
    <View name="confirm" footer={<Button run="StandingInstruction_Addition.confSI">Confirm</Button>}>
      <OrderSummary id="additionRows" />
      <InstructionTerms hidden={false} />
    </View>
    <AuthoriseView />
    <ResultView
      buttons={[
        { label: 'Instructions', run: 'openInstructions' },
        { label: 'Home', run: 'launchlandingpage' },
      ]}
    />
  </Screen>
);
