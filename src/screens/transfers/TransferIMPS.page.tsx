/*
 * Draws the IMPS form of the older transfer screen, where changing the kind of receiver runs
 * impsTypeChange.
 */
import { OlderTransferScreen } from './OlderTransferScreen.tsx';
import { impsTypeChange } from './TransferIMPS.ts';

export default (
  <OlderTransferScreen
    title="Send money by IMPS"
    kinds={[
      { val: 'P2A', desc: 'An account' },
      { val: 'P2P', desc: 'A mobile number' },
    ]}
    changed={impsTypeChange}
    needsRemarks
  />
);
