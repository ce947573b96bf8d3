/*
 * Offers two kinds of receiver on the older transfer screen; their values are keys of `receivers`
 * in Transfer.ts.
 */
import { OlderTransferScreen } from './OlderTransferScreen.tsx';
import { withinRadioChange } from './Transfer.ts';

export default (
  <OlderTransferScreen
    title="Transfer"
    kinds={[
      { val: 'OWN', desc: 'Your own account' },
      { val: 'WITHIN', desc: 'A payee at this bank' },
    ]}
    changed={withinRadioChange}
  />
);
