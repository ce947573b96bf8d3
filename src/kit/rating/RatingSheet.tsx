import { Button } from '../button/Button.tsx';
import { Sheet } from '../sheet/Sheet.tsx';
import { RatingForm, RatingThanks } from './RatingForm.tsx';
import { cancelrateusbtn, submitRateusBtn, successFeedbackCloseBtn } from './rating.ts';

/** The dashboard asks for a rating, also on the way out of the app. It never has to be given. */
export function RatingSheet() {
  return (
    <Sheet
      id="Rate_us_toggle_modal_main_div"
      title="Rate us"
      dismissable={false}
      footer={
        <>
          <Button id="ratingCancel" look="secondary" run={cancelrateusbtn}>
            Not now
          </Button>
          <Button id="ratingSubmit" hidden run={submitRateusBtn}>
            Submit
          </Button>
          <Button id="ratingClose" hidden run={successFeedbackCloseBtn}>
            Done
          </Button>
        </>
      }
    >
      <RatingForm />
      <RatingThanks />
    </Sheet>
  );
}
