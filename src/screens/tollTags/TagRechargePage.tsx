/*
 * Lays out a recharge order: the tag to charge, the amount, and a tab for each source of the
 * money. A change of tab runs turnSource from recharge.ts, and the panels start with the account
 * visible and the tag hidden.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { turnSource } from './recharge.ts';
import { TagChooser } from './shared/TagChooser.tsx';

/** Recharges a tag from an account (before login, through the payment gateway) or from another tag. */
export function TagRechargePage({ beforeLogin }: { beforeLogin?: boolean }) {
  // Only payingTag names a node; chargedTag relies on the default of TagChooser. The paying tags
  // thus come from a list of their own, vehicleFromTagRes. Before login the account panel has no
  // chooser in it.
  return (
    <OrderScreen title="Recharge FASTag" beforeLogin={beforeLogin}>
      <TagChooser id="chargedTag" title="Recharge" />
      <Field
        id="rechargeAmountInput"
        kind="amount"
        label="Amount"
        maxlength={12}
        hint={<span id="ftLimit" />}
      />
      <Tabs
        label="Payment source"
        tabs={[
          {
            id: 'accountTab',
            label: beforeLogin ? 'Pay online' : 'From an account',
            panel: 'accountPanel',
          },
          { id: 'tagTab', label: 'From another tag', panel: 'tagPanel' },
        ]}
        run={turnSource}
      />
      <div id="accountPanel">{!beforeLogin && <AccountChooser id="payingAccount" title="Pay from" />}</div>
      <div id="tagPanel" class="dispnone">
        <TagChooser
          id="payingTag"
          title="Pay from"
          question="The FASTag you selected can't pay for itself. Please choose another one."
          node="vehicleFromTagRes"
        />
      </div>
    </OrderScreen>
  );
}
