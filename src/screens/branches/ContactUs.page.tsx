/*
 * Lays out the ways to reach the bank: a call, an email or a visit to a branch. Each row names the
 * function it runs.
 */
import { bank } from '../../appconfig/bank.ts';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

/**
 * Split at the @ so that a long address can wrap there on a narrow screen.
 */
const [mailbox, domain] = bank.supportEmail.split('@');

export default (
  <Screen title="Contact us" home={false}>
    <p>We are glad to help, at any hour. Nobody at the bank ever asks for your PIN or an OTP.</p>
    <ListRow icon="call" title="Call us" detail={bank.customerCareNumber} run="callBankCare" />
    <ListRow
      icon="email"
      title="Write to us"
      detail={
        <>
          {mailbox}@<wbr />
          {domain}
        </>
      }
      run="writeToSupport"
    />
    <ListRow icon="location" title="Come and see us" detail="Branches near you" run="findBranch" />
  </Screen>
);
