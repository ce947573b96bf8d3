/*
 * Lays out the form on which a customer asks for a loan interest certificate by e-mail. The three
 * lists start with placeholders only. HousingLoanDetails.ts fills them by id, so an id changed
 * here must change there too.
 */
import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { housingLoanCertificateDtls, selectType } from './HousingLoanDetails.ts';

export default (
  <Screen
    title="Loan interest certificate"
    footer={<Button run={housingLoanCertificateDtls}>Send by e-mail</Button>}
  >
    <LoadFailure id="yearsFailed" hidden alone title="We couldn't load the financial years" />
    <p>The interest and principal you paid in a financial year, for your tax return.</p>
    <Select id="loan_typ" label="Type of loan" placeholder="Please Select" on={{ change: selectType }} />
    <Select id="loanType__accnu" label="Loan account" placeholder="Please Select" />
    <Select id="fin_year" label="Financial year" placeholder="Please Select" />
  </Screen>
);
