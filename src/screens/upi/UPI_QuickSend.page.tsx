/*
 * Lays out the sending of money: a form with two tabs, an amount view for a saved payee, then the
 * confirmation and the result. On the quick tab the payee and the amount are entered together, and
 * Proceed in the footer starts the order. On the payees tab a tapped row does that instead, and
 * the amount is asked for in the next view. The names of the views must match the steps in
 * UPI_QuickSend.ts, and the ids must match the strings by which that code finds its fields and
 * texts.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Choice } from '../../kit/field/Choice.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { ConfirmView } from '../../kit/order/OrderScreen.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { View } from '../../kit/views/View.tsx';
import { SavedPayees } from './SavedPayees.tsx';
import { AccountFields } from './shared/AccountFields.tsx';
import { PaidView } from './shared/PaidView.tsx';
import { PaymentFields } from './shared/PaymentFields.tsx';
import {
  forgetPayee,
  loadBeneficiary,
  onSelVPAList,
  openUpiPayeeForm,
  pickContact,
  proceed,
  searchIfsc,
  showPayee,
  turnPayBy,
  turnTab,
} from './UPI_QuickSend.ts';
import { UpiIdField } from './UpiIdField.tsx';

/** The payee's name appears as soon as the address or number is complete. */
const lookup = { focusin: forgetPayee, focusout: showPayee };

/**
 * The quick panel holds the fields of all the ways to pay, and turnPayBy shows the parts whose
 * data-pay-by list contains the select's value. So "Pay to Contacts,MMID" shares one mobile field
 * between two ways, and choosing MMID shows it together with the mmid part. The classes start out
 * matching the initial value VPA. A new way needs an option, a part with exactly the same name,
 * and an entry in `ways`. The second PaymentFields is marked Saved, which keeps its ids, such as
 * amountSaved, apart from those of the quick form.
 */
export default (
  <Screen title="Send money">
    <View name="form" front footerId="quickFooter" footer={<Button run={proceed}>Proceed</Button>}>
      <AccountChooser id="payer" title="Pay from" balance="none" />
      <Tabs
        label="Pay to"
        tabs={[
          { id: 'quickTab', label: 'Quick pay', panel: 'quickPanel' },
          { id: 'payeesTab', label: 'Payees', panel: 'payeesPanel' },
        ]}
        run={turnTab}
      />
      <div id="quickPanel">
        <Select
          id="payBy"
          label="Pay by"
          value="VPA"
          options={[
            { val: 'Pay to Contacts', desc: 'Mobile number' },
            { val: 'VPA', desc: 'UPI ID' },
            { val: 'IFSC', desc: 'Account number and IFSC' },
            { val: 'MMID', desc: 'Mobile number and MMID' },
            { val: 'Aadhaar', desc: 'Aadhaar number' },
          ]}
          on={{ change: turnPayBy }}
        />
        <div data-pay-by="VPA">
          <UpiIdField on={lookup} />
        </div>
        <div data-pay-by="Pay to Contacts,MMID" class="dispnone">
          <Field
            id="mobile"
            kind="mobile"
            label="Mobile number"
            on={lookup}
            end={
              <Button look="quiet" run={pickContact}>
                Contacts
              </Button>
            }
          />
        </div>
        <div data-pay-by="MMID" class="dispnone">
          <Field id="mmid" kind="number" label="MMID" maxlength={7} />
        </div>
        <div data-pay-by="IFSC" class="dispnone">
          <AccountFields on={lookup} find={searchIfsc} />
        </div>
        <div data-pay-by="Aadhaar" class="dispnone">
          <Field id="aadhaar" kind="number" inFours label="Aadhaar number" maxlength={12} />
        </div>
        <Notice id="payee" textId="payeeName" look="success" hidden />
        <PaymentFields />
      </div>
      <div id="payeesPanel" class="dispnone">
        <Choice
          id="payeeType"
          look="row"
          label="Type of payee"
          options={[
            { val: '1', desc: 'UPI IDs' },
            { val: '2', desc: 'Accounts' },
          ]}
          value="1"
          on={{ change: loadBeneficiary }}
        />
        <SavedPayees run={onSelVPAList} retry={turnTab} add={openUpiPayeeForm} />
      </div>
    </View>
    <View name="amount" footer={<Button run={proceed}>Proceed</Button>}>
      <ListRow icon="payee" title={<span id="savedName" />} detail={<span id="savedAddress" />} />
      <PaymentFields of="Saved" />
    </View>
    <ConfirmView />
    <PaidView />
  </Screen>
);
