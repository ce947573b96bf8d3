/*
 * Lays out the form that blocks a UPI ID: the customer picks one of their own addresses, types the
 * one to block and submits from the footer. UPIBlockedVPA.ts reaches the fields by the ids given
 * here, so change them in both places.
 */
import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Select } from '../../kit/field/Select.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { upiblklst } from './UPIBlockedVPA.ts';
import { UpiIdField } from './UpiIdField.tsx';

export default (
  <Screen title="Block a UPI ID" footer={<Button run={upiblklst.onBlockSubmit}>Block</Button>}>
    <LoadFailure id="addressesFailed" hidden alone title="We couldn't load your UPI IDs" />
    <p>A blocked UPI ID can't send you payment requests.</p>
    <Select id="UPIID_FROM" label="Your UPI ID" placeholder="Please Select" />
    <UpiIdField id="UPI_ID_TOBLK" label="UPI ID to block" />
    <Button look="quiet" run={upiblklst.showBlkLstVPA}>
      Show blocked UPI IDs
    </Button>
  </Screen>
);
