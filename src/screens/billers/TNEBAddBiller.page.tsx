import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { ResultView } from '../../kit/result/ResultView.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { ConsumerFields } from './shared/ElectricityFields.tsx';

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
        hint="A name that helps you find this biller"
        maxlength={30}
      />
      <ConsumerFields />
    </View>
    <View name="confirm" textId="orderRows" footer={<Button run="confirmBiller">Confirm</Button>}>
      <Summary id="orderRows" />
    </View>
    <ResultView
      buttons={[
        { label: 'Try again', run: 'backConfirm', after: ['failure'] },
        { label: 'Done', run: 'leave' },
      ]}
    />
  </Screen>
);
