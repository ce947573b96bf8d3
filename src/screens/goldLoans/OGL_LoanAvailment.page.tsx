/*
 * Lays out the form for a new gold loan, from the offer and the account to the scheme and the
 * amount. The parts are tied to the screen's code by their ids: offer is painted there, account
 * and scheme get their choices there, and amount is read when the customer goes on. A scheme is
 * shown by its code, with its interest, tenure and rate per gram taken from the same record.
 */
import type { Scheme } from '../../bank/goldLoans.ts';
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Amount } from '../../kit/amount/Amount.tsx';
import { Card } from '../../kit/card/Card.tsx';
import { RecordChooser } from '../../kit/carousel/RecordChooser.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { fieldsOf, Text } from '../../kit/form/Text.tsx';
import { OrderScreen } from '../../kit/order/OrderScreen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

const scheme = fieldsOf<Scheme>();

export default (
  <OrderScreen title="New gold loan">
    <Summary id="offer" />
    <AccountChooser id="account" title="Pay the loan to" />
    <RecordChooser id="scheme" title="Scheme" names={[scheme.schemeCode]} node="Schemes">
      <Card>
        <p>
          <strong>
            <Text field={scheme.schemeCode} />
          </strong>
          <br />
          <Text field={scheme.interestRate} /> % interest, <Text field={scheme.tenure} /> months
          <br />
          <small>
            <Amount field={scheme.perGramRate} /> per gram
          </small>
        </p>
      </Card>
    </RecordChooser>
    <Field id="amount" kind="amount" label="Loan amount" />
  </OrderScreen>
);
