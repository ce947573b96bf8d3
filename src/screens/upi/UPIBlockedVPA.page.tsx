import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';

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
