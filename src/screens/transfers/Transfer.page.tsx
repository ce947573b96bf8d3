import { OlderTransferScreen } from './OlderTransferScreen.tsx';

export default (
  <OlderTransferScreen
    title="Transfer"
    kinds={[
      { val: 'OWN', desc: 'Your own account' },
      { val: 'WITHIN', desc: 'A payee at this bank' },
    ]}
    changed="withinRadioChange"
  />
);
