import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { EmptyState } from '../../kit/emptyState/EmptyState';
import { Field } from '../../kit/field/Field';
import { Text } from '../../kit/form/Text';
import { List } from '../../kit/list/List';
import { ListRow } from '../../kit/listRow/ListRow';
import { ConfirmView } from '../../kit/order/OrderScreen';
import { Screen } from '../../kit/page/Screen';
import { Tabs } from '../../kit/tabs/Tabs';
import { View } from '../../kit/views/View';
import { RequestFields } from './RequestFields';
import { RequestResult } from './RequestResult';

export default (
  <Screen title="Request money">
    <View
      name="form"
      front
      footerId="quickFooter"
      footer={
        <>
          <Button look="secondary" run="onGenQR">
            Show code
          </Button>
          <Button run="onCollectSubmit">Proceed</Button>
        </>
      }
    >
      <AccountChooser id="receiver" title="Receive in" balance="none" />
      <Tabs
        label="Whom to ask"
        tabs={[
          { id: 'quickTab', label: 'Quick Collect', panel: 'quickPanel' },
          { id: 'payeesTab', label: 'Payees', panel: 'payeesPanel' },
        ]}
        run="turnTab"
      />
      <div id="quickPanel">
        <Field
          id="address"
          kind="email"
          label="Payer’s UPI address"
          placeholder="name@bank"
          maxlength={50}
          on={{ input: 'upicommon.onKeyUpVPAId' }}
        />
        <RequestFields />
      </div>
      <div id="payeesPanel" class="dispnone">
        <List
          id="payees"
          node="ViewBeneficiaryRes"
          iface="UPIViewBeneficiary"
          search="Search payees"
          empty={
            <EmptyState icon="customers" title="No payees found">
              <Button look="secondary" run="addPayee">
                Add payee
              </Button>
            </EmptyState>
          }
          retry="turnTab"
        >
          <ListRow
            mark={<Text field="initials" />}
            title={<Text field="BENEFICIARYNAME" />}
            detail={<Text field="BENEFICIARYADDRESS" />}
            run="onSelectVPAPayeeList"
          />
        </List>
      </div>
    </View>
    <ConfirmView />
    <RequestResult />
  </Screen>
);
