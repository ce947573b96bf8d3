import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AuthenticationChoice } from './AuthenticationChoice.tsx';

export default (
  <Screen title="Registration" home={false}>
    <AuthenticationChoice instruction="We request you to authenticate with any one of options listed below to registration.">
      <ListRow
        icon="card"
        title="Debit card"
        detail="Card number and ATM PIN"
        run="RegisterExistType.clickDebitCard"
      />
      <ListRow
        icon="pin"
        title="Access code"
        detail="From your branch or customer care"
        run="RegisterExistType.clickAadhaarCard"
      />
      <ListRow
        icon="lock"
        title="Internet banking"
        detail="With your internet banking password"
        run="RegisterExistType.clickInternetBanking"
      />
    </AuthenticationChoice>
  </Screen>
);
