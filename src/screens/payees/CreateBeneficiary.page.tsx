import { AuthoriseView } from '../../kit/authorise/AuthoriseView.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { ResultView } from '../../kit/result/ResultView.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { accountTypes } from './shared/accountTypes.ts';
import { PayeeFields } from './shared/PayeeFields.tsx';

const offered = accountTypes.filter(({ isOffered }) => isOffered);

export default (
  <Screen title="Add Payee">
    <View name="form" front footer={<Button run="checkPayee">Proceed</Button>}>
      <PayeeFields isToAdd types={{ w: offered, o: offered }} />
    </View>
    <View name="confirm" footer={<Button run="confirmPayee">Confirm</Button>}>
      <Summary id="payeeRows" />
      <Notice id="unknownHolder" look="warning" hidden>
        Please validate Beneficiary Name
      </Notice>
    </View>
    <AuthoriseView />
    <ResultView
      buttons={[
        { label: 'Home', run: 'goHome' },
        { label: 'Try again', run: 'retry', after: ['failure'] },
        { label: 'Done', run: 'leaveAddPayee', after: ['success'] },
      ]}
    />
  </Screen>
);
