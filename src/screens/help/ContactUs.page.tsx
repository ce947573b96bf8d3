/*
 * Lays out the contact screen, with one row to call customer care and one to write to support. The
 * number and the address on it come from the bank's configuration.
 */
import { bank } from '../../appconfig/bank.ts';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { callBankCare, writeToSupport } from './ContactUs.ts';

/**
 * Cut at the @ so that the row can offer a line break right after it.
 */
const [mailbox, domain] = bank.supportEmail.split('@');

export default (
  <Screen title="Contact us" home={false}>
    <p>We are happy to help at any time. Nobody at the bank will ever ask for your PIN or an OTP.</p>
    <ListRow icon="call" title="Call us" detail={bank.customerCareNumber} run={callBankCare} />
    <ListRow
      icon="email"
      title="Write to us"
      detail={
        <>
          {mailbox}@<wbr />
          {domain}
        </>
      }
      run={writeToSupport}
    />
  </Screen>
);
