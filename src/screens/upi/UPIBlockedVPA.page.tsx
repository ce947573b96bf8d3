import { Button } from '../../kit/button/Button';
import { LoadFailure } from '../../kit/emptyState/LoadFailure';
import { Field } from '../../kit/field/Field';
import { Select } from '../../kit/field/Select';
import { Screen } from '../../kit/page/Screen';

export default (
  <Screen title="Block an address" footer={<Button run="upiblklst.onBlockSubmit">Block</Button>}>
    <LoadFailure id="addressesFailed" hidden alone title="Your addresses didn't arrive" />
    <p>Whoever is blocked can't ask you for money any more.</p>
    <Select id="UPIID_FROM" label="Your UPI address" placeholder="Please Select" />
    <Field
      id="UPI_ID_TOBLK"
      kind="email"
      label="UPI address to block"
      placeholder="name@bank"
      maxlength={50}
      on={{ input: 'upicommon.onKeyUpVPAId' }}
    />
    <Button look="quiet" run="upiblklst.showBlkLstVPA">
      Show blocked addresses
    </Button>
  </Screen>
);
