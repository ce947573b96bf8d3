/*
 * Lays out the cheques presented on an account. The list and the empty state both start hidden,
 * since before the first enquiry neither would be true. `getviewInwardCheque` then reveals the one
 * that fits the bank's answer, and a tap on a cheque asks for its picture by e-mail.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Amount } from '../../kit/amount/Amount.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { EmptyState } from '../../kit/emptyState/EmptyState.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { getInwardChequeImage, getviewInwardCheque, type ShownCheque } from './InwardCheque.ts';

/**
 * Includes the currency, which `getviewInwardCheque` adds to each cheque from its account.
 */
const cheque = fieldsOf<ShownCheque>();

/**
 * The hint sits in the same hidden block as the list, so it only appears when there is something
 * to tap.
 */
export default (
  <Screen title="Inward cheques" footer={<Button run={getviewInwardCheque}>Show cheques</Button>}>
    <AccountChooser id="selectAccount" title="Account" balance="none" />
    <p>Cheques presented for payment from this account.</p>
    <div id="chequeDetails" class="dispnone">
      <p class="field-hint" role="status">
        Tap a cheque to have its picture sent to your e-mail address.
      </p>
      <List id="cheques" node="ChqDet" iface="ViewInwardChequeCustom">
        <ListRow
          icon="cheque"
          title={
            <>
              Cheque <Text field={cheque.cheque_no} />
            </>
          }
          detail={<Text kind="moment" field={cheque.cheque_date} />}
          value={<Amount field={cheque.amount} currency={cheque.CurrencyCode} />}
          run={getInwardChequeImage}
        />
      </List>
    </div>
    <EmptyState id="noCheque" hidden icon="cheque" title="No cheques for this account" />
  </Screen>
);
