/*
 * Lays out the form for the customer's UPI profile, with a photo, eight fields and a Save button.
 * The field ids are the ones that the script's map uses for both filling and reading, so an id
 * must change in both places. The picture element matters beyond display: saving reads the photo
 * back from its src. Camera and Gallery share one handler and differ only in the argument they
 * hand it.
 */
import { Button } from '../../kit/button/Button.tsx';
import { LoadFailure } from '../../kit/emptyState/LoadFailure.tsx';
import { Field } from '../../kit/field/Field.tsx';
import { Icon } from '../../kit/icon/Icon.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { upiProfile } from './UPIManageProfile.ts';

export default (
  <Screen title="UPI profile" footer={<Button run={upiProfile.onSubmitUpdateProfile}>Save</Button>}>
    <LoadFailure id="profileFailed" hidden alone title="We couldn't load your profile" />
    <div class="upi-photo">
      <span class="user-face">
        <Icon name="customer" />
        <img id="UPI_PROF_IMG" class="user-picture" alt="You" />
      </span>
      <div>
        <Button look="quiet" icon="camera" run={upiProfile.imageSelect} with={['camera']}>
          Camera
        </Button>
        <Button look="quiet" icon="gallery" run={upiProfile.imageSelect} with={['gallery']}>
          Gallery
        </Button>
      </div>
    </div>
    <Field id="UPI_PROF_NAME" label="Name" />
    <Field id="UPI_PROF_PHNO" kind="mobile" label="Mobile number" />
    <Field id="UPI_PROF_GEN" label="Gender" />
    <Field id="UPI_PROF_EMAIL" kind="email" wraps label="E-mail address" />
    <Field id="UPI_PROF_ADDRE" kind="lines" label="Address" />
    <Field id="UPI_PROF_CITY" label="City" />
    <Field id="UPI_PROF_STATE" label="State" />
    <Field id="UPI_PROF_AADHNO" kind="number" inFours label="Aadhaar number" maxlength={12} />
  </Screen>
);
