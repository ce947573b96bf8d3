/*
 * Lays out a recharge order: the tag to charge, the amount, and two tabs for the source of the
 * money. Each tab names the panel it belongs to, and a change of tab runs turnSource, which is
 * given here as text and not as a function. The account panel is visible at first, and the tag
 * panel starts with dispnone.
 */
import type { JSX } from 'preact';
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { RecordChooser } from '../../kit/carousel/RecordChooser.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Tabs } from '../../kit/tabs/Tabs.tsx';
import { TagCard } from './shared/TagCard.tsx';

/** Recharges a tag from an account (before login, through the payment gateway) or from another tag. */
export function RechargePage({ beforeLogin = false }: { beforeLogin?: boolean }): JSX.Element {
  // The two choosers share the card but read different nodes, vehicleDetailsRes and
  // vehicleFromTagRes, so the tags that can pay may differ from those that can be charged. Before
  // login the account panel stays empty, because there is no account to choose.
  return (
    <OrderScreen title="Recharge FASTag" beforeLogin={beforeLogin}>
      <RecordChooser
        id="chargedTag"
        title="Recharge"
        names={['VEHICLENUMBER']}
        node="vehicleDetailsRes"
        iface="FASTagTargets"
      >
        <TagCard />
      </RecordChooser>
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
        run="turnSource"
      />
      <div id="accountPanel">{!beforeLogin && <AccountChooser id="payingAccount" title="Pay from" />}</div>
      <div id="tagPanel" class="dispnone">
        <RecordChooser
          id="payingTag"
          title="Take from"
          question="The FASTag you selected can't pay for itself. Please choose another one."
          names={['VEHICLENUMBER']}
          node="vehicleFromTagRes"
          iface="FASTagSources"
        >
          <TagCard />
        </RecordChooser>
      </div>
    </OrderScreen>
  );
}
