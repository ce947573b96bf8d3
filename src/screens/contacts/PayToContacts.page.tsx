import { Button } from '../../kit/button/Button.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { useActions } from '../../kit/page/actions.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { forgottenPin } from '../../kit/pinBoxes/forgottenPin.ts';
import { PinBoxes } from '../../kit/pinBoxes/PinBoxes.tsx';
import { ResultView } from '../../kit/result/ResultView.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Sheet } from '../../kit/sheet/Sheet.tsx';
import { View } from '../../kit/views/View.tsx';
import { PayerChooser } from '../upi/shared/PayerChooser.tsx';
import {
  newOrCloseTransfer,
  onclickPayNow,
  PayToContacts,
  type RecentContact,
  type ShownContact,
} from './PayToContacts.ts';

const recent = fieldsOf<RecentContact>();
const contact = fieldsOf<ShownContact>();

/** A recently paid contact, in a row of others. */
function Face() {
  return (
    <button
      type="button"
      class="contact-face"
      {...useActions({ run: PayToContacts.onClickRecentPayToContactList })}
    >
      <span class="list-row-mark">
        <Text kind="face" field={recent.face} />
      </span>
      <Text field={recent.ContactDisplayName} />
    </button>
  );
}

export default (
  <Screen title="Pay contacts">
    <View name="list" front>
      <Field
        id="contactSearch"
        kind="search"
        label="Name or mobile number"
        on={{ input: PayToContacts.searchMobileNoText }}
      />
      <Section id="recents" title="Recently paid">
        <List id="recentPayees" node="RecentPayees" iface="RecentPayees">
          <Face />
        </List>
      </Section>
      <Section id="everybody" title="Your contacts">
        <p class="contact-hint">They can use any UPI app.</p>
        <List id="contacts" node="Contacts" iface="Contacts" long>
          <ListRow
            mark={<Text kind="face" field={contact.face} />}
            title={<Text field={contact.firstName} />}
            detail={<Text field={contact.phoneHome} />}
            run={PayToContacts.onClickPayToContactList}
          />
        </List>
      </Section>
      <div id="unlisted" class="dispnone" role="status">
        <p id="unlistedHeading" />
        <ListRow
          id="unlistedPayee"
          hidden
          mark={<span id="unlistedInitials" />}
          title={<span id="unlistedName" />}
          detail={<span id="unlistedNumber" />}
          run={PayToContacts.onClickNotInPayToContactList}
        />
      </div>
    </View>
    <View name="payment" footer={<Button run={onclickPayNow}>Pay now</Button>}>
      <ListRow
        mark={<span id="payeeInitials" />}
        title={<span id="payeeName" />}
        detail={<span id="payeeAddress" />}
      />
      <Notice id="payeeFault" textId="payeeFaultText" look="error" hidden />
      <Field id="amount" kind="amount" label="Amount" maxlength={12} />
      <PayerChooser />
    </View>
    <ResultView buttons={[{ label: 'Done', run: newOrCloseTransfer }]} />
    <Sheet id="loginToPay" title="Log in to pay" titleId="loginToPayTitle">
      <PinBoxes
        id="payersPin"
        prefix="payersPin_"
        count={6}
        label="Login PIN"
        hint={forgottenPin}
        complete={PayToContacts.logIn}
        autofocus
      />
    </Sheet>
  </Screen>
);
