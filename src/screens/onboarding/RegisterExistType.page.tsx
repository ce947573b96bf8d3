/*
 * Offers an existing customer the ways to prove their identity: the two that
 * `AuthenticationChoice` has itself and, between them, an access code. That row runs
 * `clickAadhaarCard`, which opens the screen for the code.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AuthenticationChoice } from './AuthenticationChoice.tsx';
import { RegisterExistType, verifyIBpassword } from './RegisterExistType.ts';

export default (
  <Screen title="Registration" home={false}>
    <AuthenticationChoice
      ways={RegisterExistType}
      verify={verifyIBpassword}
      instruction="We request you to authenticate with any one of options listed below to registration."
    >
      <ListRow
        icon="pin"
        title="Access code"
        detail="From your branch or customer care"
        run={RegisterExistType.clickAadhaarCard}
      />
    </AuthenticationChoice>
  </Screen>
);
