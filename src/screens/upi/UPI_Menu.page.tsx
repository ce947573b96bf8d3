/*
 * Lays out the UPI home screen: a scan button, the cards of the linked accounts, and two sections
 * of rows that lead onwards. Rows that only change screen name it in `to`, while work that needs
 * code, such as a balance, the videos or leaving UPI, runs through handlers on upiMenu. The
 * handlers on a card receive the tapped control and find the account from it, so the two card
 * buttons pass no account. The request badge starts hidden, and showCollectCount finds it by its
 * id to fill and reveal it.
 */
import { Badge } from '../../kit/badge/Badge.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { openScreen } from '../../shell/navigation/screens.ts';
import { ScreenRow } from './ScreenRow.tsx';
import { UpiAccountCards } from './shared/AccountCards.tsx';
import { PinWays } from './shared/PinWays.tsx';
import { type ShownAccount, upiMenu } from './UPI_Menu.ts';

/**
 * Gives the cards' template its reference to the balance. That field is optional in ShownAccount:
 * it is absent until getAccountBal sets it on the record of the tapped card.
 */
const account = fieldsOf<ShownAccount>();

export default (
  <Screen title="UPI Home" menu>
    <Button icon="scan" run={openScreen} with={['UPI_QRScanner']}>
      Scan & Pay
    </Button>
    <UpiAccountCards
      retry={upiMenu.showAccounts}
      value={
        <output>
          <Text field={account.balance} />
        </output>
      }
    >
      <Button look="quiet" icon="show" run={upiMenu.getAccountBal}>
        Check balance
      </Button>
      <Button look="quiet" icon="send" run={upiMenu.launchUPISendMoneyScr}>
        Pay
      </Button>
    </UpiAccountCards>
    <Section title="Pay and collect">
      <ScreenRow icon="receive" title="Request money" to="UPICollectMoney" />
      <ScreenRow
        icon="request"
        title="Requests for you"
        detail="From people who ask you for money"
        value={<Badge id="UPI_COLL_COUNT" hidden look="waiting" />}
        to="UPIFundRequestDetails"
      />
      <ScreenRow icon="history" title="History" to="UPITranHistorySearch" />
    </Section>
    <Section title="Manage">
      <ScreenRow
        icon="account"
        title="Accounts and UPI PIN"
        detail="With your UPI IDs and QR codes"
        to="UPI_ManageAccount"
      />
      <ScreenRow icon="payee" title="Payees" to="UPIViewBeneficiary" />
      <ScreenRow icon="blocked" title="Blocked UPI IDs" to="UPIBlockedListVPA" />
      <ScreenRow icon="question" title="Your queries" to="UPIGetQuery" />
      <ScreenRow icon="customer" title="UPI profile" to="UPIManageProfile" />
      <ListRow
        icon="video"
        title="How to use UPI"
        detail="Videos in your language"
        run={upiMenu.getUPIVideoNotification}
      />
      <ListRow
        icon="delete"
        title="Stop using UPI"
        detail="Removes UPI from this phone"
        run={upiMenu.leaveUpi}
      />
    </Section>
    <PinWays />
  </Screen>
);
