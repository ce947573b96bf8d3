import { Button } from '../../kit/button/Button';
import { Field } from '../../kit/field/Field';
import { MpinSheet } from '../../kit/mpinSheet/MpinSheet';
import { Screen } from '../../kit/page/Screen';
import { ResultView } from '../../kit/result/ResultView';
import { Summary } from '../../kit/summary/Summary';
import { View } from '../../kit/views/View';
import { ConsumerFields } from './shared/ElectricityFields';

export default (
  <Screen title="TNEB">
    <View
      name="form"
      front
      footer={
        <Button id="consumerButton" run="proceed">
          Get bill
        </Button>
      }
    >
      <Field
        id="boardNickname"
        row="boardNickname_row"
        hidden
        label="Nickname"
        hint="Your own name for this biller"
        maxlength={30}
      />
      <ConsumerFields />
    </View>
    <View name="confirm" footer={<Button run="confirmBiller">Confirm</Button>}>
      <Summary id="orderRows" />
    </View>
    <ResultView
      buttons={[
        { label: 'Try again', run: 'backConfirm', after: ['failure'] },
        { label: 'Done', run: 'leave' },
      ]}
    />
    <MpinSheet />
  </Screen>
);
