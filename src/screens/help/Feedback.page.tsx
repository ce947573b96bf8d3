/*
 * Lays out the feedback screen, with the rating form, the thanks and the footer buttons for both.
 * The buttons start hidden; Submit goes to the shared rating code and Done leaves the screen.
 */
import { Button } from '../../kit/button/Button.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { RatingForm, RatingThanks } from '../../kit/rating/RatingForm.tsx';
import { submitRateusBtn } from '../../kit/rating/rating.ts';
import { leave } from './Feedback.ts';

const buttons = (
  <>
    <Button id="ratingSubmit" hidden run={submitRateusBtn}>
      Submit
    </Button>
    <Button id="ratingClose" hidden run={leave}>
      Done
    </Button>
  </>
);

export default (
  <Screen title="Feedback" footer={buttons}>
    <RatingForm />
    <RatingThanks />
  </Screen>
);
