/*
 * Offers a customer who will set PINs the ways to prove their identity. The Aadhaar row starts
 * hidden and `load_RegisterNewType` shows it by its id; the notice for new users is hidden by its
 * id when PINs are being reset.
 */
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { AuthenticationChoice } from './AuthenticationChoice.tsx';
import { RegisterNewType, verifyIBpassword } from './RegisterNewType.ts';

export default (
  <Screen title="Registration" home={false}>
    <Notice id="newUserNote">You are new to mobile banking. You will set your PINs after this step.</Notice>
    <AuthenticationChoice
      ways={RegisterNewType}
      verify={verifyIBpassword}
      instruction="We request you to authenticate with any one of options listed below to create/reset PIN."
    >
      <ListRow
        id="aadhaarOption"
        hidden
        icon="identity"
        title="Aadhaar"
        detail="OTP to your Aadhaar-linked mobile number"
        run={RegisterNewType.clickAadhaarCard}
      />
    </AuthenticationChoice>
  </Screen>
);
