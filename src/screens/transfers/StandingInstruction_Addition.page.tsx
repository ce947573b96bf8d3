import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { AuthoriseView } from '../../kit/authorise/AuthoriseView';
import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { additionFields } from './instructionFields';
import { InstructionTerms, RepetitionFields } from './shared/InstructionParts';
import { MoneyFields } from './shared/TransferScreen';

export default (
  <Screen title="New standing instruction">
    <View name="form" front footer={<Button run="StandingInstruction_Addition.proceed">Proceed</Button>}>
      <AccountChooser id="FromAccRow" title="Pay from" />
      <Field
        id="To_Accnt"
        kind="number"
        label="To account"
        hint="An account of this bank"
        maxlength={20}
        on={{ input: 'common.onlyNumber' }}
      />
      <MoneyFields ids={additionFields} />
      <RepetitionFields ids={additionFields} />
    </View>
    <View name="confirm" footer={<Button run="StandingInstruction_Addition.confSI">Confirm</Button>}>
      <Summary id="additionRows" />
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
