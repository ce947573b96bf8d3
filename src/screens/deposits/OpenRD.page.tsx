/*
 * Lays out the form for a recurring deposit inside OpeningScreen, which gets the deposit code, the
 * terms link and a quiet button that runs launchForm15. The ids here are the contract with
 * OpenRD.ts, which reads, fills and reveals these elements by id.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Button } from '../../kit/button/Button.tsx';
import { Checkbox } from '../../kit/field/Checkbox.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { openTerms } from './OpenRD.ts';
import { OpeningScreen } from './shared/OpeningScreen.tsx';
import { launchForm15 } from './shared/opening.ts';

/**
 * The senior notice and the staff box start hidden; prepareForm and offerStaffTerms reveal them
 * when the bank's parameters call for it.
 */
export default (
  <OpeningScreen
    title="Open recurring deposit"
    terms={openTerms}
    icon="recurringDeposit"
    deposit="RD"
    facility="N"
    rates
    keep={
      <Button look="quiet" icon="serviceRequest" run={launchForm15}>
        Service requests
      </Button>
    }
  >
    <Notice id="senior" hidden>
      You are registered with the bank as a senior citizen.
    </Notice>
    <Field id="amount" kind="amount" label="Instalment amount" hint="Paid every month" />
    <AccountChooser id="FromAccRow" title="Pay from" />
    <Select id="months" label="Months" placeholder="Please Select" />
    <Checkbox id="staff" hidden>
      Open it as a staff member of the bank
    </Checkbox>
  </OpeningScreen>
);
