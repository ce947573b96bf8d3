/*
 * Lays out the form on which a customer confirms a cheque they have issued. `readForm` reads the
 * fields by the ids given here, and the calendar is attached to `Enter_cheque_Date` when the
 * screen is shown.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { PictureField } from '../../kit/pictureField/PictureField.tsx';
import { Section } from '../../kit/section/Section.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { ChequeNumber } from './ChequeNumber.tsx';

/**
 * The summary `chequeCodes` starts without rows here. It is painted for the chosen account, so the
 * customer can compare the codes with the paper cheque.
 */
export default (
  <OrderScreen title="Cheque Positive Pay" layout="phone">
    <p>
      Confirm the details of a cheque you have issued. We can then compare them with the cheque that is
      presented.
    </p>
    <AccountChooser id="account" title="Cheque from" node="DepositAccList" balance="none" />
    <ChequeNumber />
    <Field id="Enter_cheque_Date" kind="date" label="Date on the cheque" />
    <Field id="chequeAmount" kind="amount" label="Amount" />
    <Field id="payeeName" label="Payee" />
    <Field id="purpose" label="Purpose" />
    <PictureField id="chequePicture" label="Picture of the cheque" />
    <Section title="Printed on your cheques">
      <Summary id="chequeCodes" />
    </Section>
  </OrderScreen>
);
