/*
 * Lays out the Twin Harvest form, where the customer chooses a maturity amount and a tenure and
 * has the price calculated before going on. Changing either choice runs resetCalculation, which
 * takes the old price away.
 */
import { AccountChooser } from '../../kit/accounts/AccountChooser.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Notice } from '../../kit/notice/Notice.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';
import { FetchFirst } from './shared/FetchFirst.tsx';
import { OpeningScreen } from './shared/OpeningScreen.tsx';
import { calculateFetchData, openTerms, resetCalculation } from './TwinHarvest.ts';

/**
 * The fetched block and the notes start hidden, and TwinHarvest.ts fills them by id: it builds
 * note0 and note1 from the position of the note.
 */
export default (
  <OpeningScreen
    title="Twin Harvest Deposit"
    terms={openTerms}
    icon="pension"
    deposit="TVH"
    unticked="Please check the Terms and Contidions to continue"
    footer={<FetchFirst run={calculateFetchData}>Calculate</FetchFirst>}
  >
    <AccountChooser id="FromAccRow" title="Pay from" />
    <Select id="maturityValue" label="Maturity amount" on={{ change: resetCalculation }} />
    <Select id="months" label="Months" on={{ change: resetCalculation }} />
    <div id="fetched" class="dispnone">
      <Summary id="calculation" live />
    </div>
    <Notice id="notes" hidden>
      <p id="note0" />
      <p id="note1" />
    </Notice>
  </OpeningScreen>
);
