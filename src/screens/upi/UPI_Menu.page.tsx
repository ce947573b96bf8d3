import { Badge } from '../../kit/badge/Badge';
import { Button } from '../../kit/button/Button';
import { Card } from '../../kit/card/Card';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { Screen } from '../../kit/page/Screen';
import { Picture } from '../../kit/picture/Picture';
import { Section } from '../../kit/section/Section';

export default (
  <Screen title="UPI Home">
    <List
      id="upiAccounts"
      node="UPIAccountLinkRes"
      iface="UPIAccountLink"
      retry="upiMenu.showAccounts"
      empty={
        <EmptyState icon="account" title="No account is linked yet">
          <p>Link one to pay and to get money with UPI.</p>
          <Button run="upicommon.openScreen" with={['UPIAR_AddAccount']}>
            Link an account
          </Button>
        </EmptyState>
      }
    >
      <Card>
        <ListRow
          mark={<Picture field="logo" icon="account" />}
          title={<Text field="BANKNAME" />}
          detail={
            <>
              <Text field="PAYERADDR" />
              <br />
              <Text field="MASKEDACCNO" />
            </>
          }
          value={<Text field="balance" />}
          valueDetail={
            <Badge look="waiting">
              <Text field="missing" />
            </Badge>
          }
        />
        <div class="upi-account-tools">
          <Button look="quiet" icon="balance" run="upiMenu.getAccountBal">
            Check balance
          </Button>
          <Button look="quiet" icon="send" run="upiMenu.launchUPISendMoneyScr">
            Pay
          </Button>
        </div>
      </Card>
    </List>
    <Section title="Pay and collect">
      <ListRow icon="scan" title="Scan and pay" run="upicommon.openScreen" with={['UPI_QRScanner']} />
      <ListRow icon="receive" title="Request money" run="upicommon.openScreen" with={['UPICollectMoney']} />
      <ListRow
        icon="request"
        title="Requests for you"
        detail="Others ask you for money"
        run="upicommon.openScreen"
        with={['UPIFundRequestDetails']}
      />
      <ListRow icon="history" title="History" run="upicommon.openScreen" with={['UPITranHistorySearch']} />
    </Section>
    <Section title="Manage">
      <ListRow
        icon="account"
        title="Accounts and UPI PIN"
        run="upicommon.openScreen"
        with={['UPI_ManageAccount']}
      />
      <ListRow icon="payee" title="Payees" run="upicommon.openScreen" with={['UPIViewBeneficiary']} />
      <ListRow
        icon="blocked"
        title="Blocked addresses"
        run="upicommon.openScreen"
        with={['UPIBlockedListVPA']}
      />
      <ListRow icon="question" title="Your queries" run="upicommon.openScreen" with={['UPIGetQuery']} />
      <ListRow icon="customer" title="UPI profile" run="upicommon.openScreen" with={['UPIManageProfile']} />
      <ListRow
        icon="delete"
        title="Stop using UPI"
        detail="Takes this phone out of UPI"
        run="upiMenu.leaveUpi"
      />
    </Section>
  </Screen>
);
