import { AccountChooser } from '../../kit/accounts/AccountChooser';
import { Button } from '../../kit/button/Button';
import { Select } from '../../kit/field/Select';
import { Notice } from '../../kit/notice/Notice';
import { Summary } from '../../kit/summary/Summary';
import { OpeningScreen } from './shared/OpeningScreen';

export default (
  <OpeningScreen
    title="Twin Harvest Deposit"
    icon="pension"
    deposit="TVH"
    footer={
      <>
        <Button id="calculate" run="calculateFetchData">
          Calculate
        </Button>
        <Button id="submitDeposit" hidden run="proceed">
          Proceed
        </Button>
      </>
    }
  >
    <AccountChooser id="FromAccRow" title="Pay from" />
    <Select id="maturityValue" label="To be worth in the end" on={{ change: 'resetCalculation' }} />
    <Select id="months" label="Months" on={{ change: 'resetCalculation' }} />
    <Summary id="calculation" hidden>
      {null}
    </Summary>
    <Notice id="notes" textId="notesText" hidden />
  </OpeningScreen>
);
