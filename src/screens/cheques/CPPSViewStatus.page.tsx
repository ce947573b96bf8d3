/*
 * Lays out two views: one lists the cheques an account's holder has confirmed, the other shows a
 * single cheque. The footer button runs `getChequeDetails`, which fills the list; tapping a row
 * runs `onViewChequeDetail`, which fills the summary and brings the second view to the front. Done
 * leads back to the list.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { List } from '../../kit/list/List.tsx';
import { ListRow } from '../../kit/listRow/ListRow.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { View } from '../../kit/views/View.tsx';
import { type ConfirmedCheque, closeCheque, getChequeDetails, onViewChequeDetail } from './CPPSViewStatus.ts';

/**
 * Typed by what `shownCheque` returns, so the row template below can only name fields that the
 * list records have.
 */
const cheque = fieldsOf<ConfirmedCheque>();

/**
 * `showCheques` shows or hides this button by its id, depending on whether any cheques are listed.
 */
const footer = (
  <Button id="viewCheques" run={getChequeDetails}>
    Show cheques
  </Button>
);

/**
 * The view names, the list id `cheques` and the summary id `cheque` are the keys by which the
 * screen's functions find these parts, so they must change together.
 */
export default (
  <Screen title="Positive Pay cheques">
    <View name="cheques" front footer={footer}>
      <AccountChooser id="account" title="Cheques from" node="DepositAccList" balance="none" />
      <p>Cheques you have confirmed with us, and their status.</p>
      <List id="cheques" node="CPPSChequeDetails" iface="CPPSDetailsFetch">
        <ListRow
          icon="cheque"
          title={
            <>
              Cheque <Text field={cheque.CHEQUE_NO} />
            </>
          }
          detail={
            <>
              <Text field={cheque.PAYEE_NAME} />
              <br />
              Dated <Text kind="moment" field={cheque.ISSUE_DATE} />
              <br />
              Confirmed <Text kind="moment" field={cheque.ENTRY_DATE} />
              <br />
              Serial number <Text whole field={cheque.BRNSLNO} />
            </>
          }
          value={<Text field={cheque.AMOUNT} />}
          valueDetail={<Text field={cheque.STATUS} />}
          run={onViewChequeDetail}
        />
      </List>
    </View>
    <View name="details" footer={<Button run={closeCheque}>Done</Button>}>
      <Summary id="cheque" />
    </View>
  </Screen>
);
