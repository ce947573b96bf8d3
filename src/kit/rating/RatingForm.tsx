import { Field } from '../field/Field.tsx';
import { ErrorLine } from '../field/FieldFrame.tsx';
import { Icon } from '../icon/Icon.tsx';
import { useActions } from '../page/actions.tsx';
import { chooseStar, leftOverCharacters } from './rating.ts';

/** Stars first. Each number of stars has a question with its own answers. `Rate_us` is its behaviour. */
export function RatingForm() {
  return (
    <div id="ratingForm">
      <p id="ratingIntro">How do you like this app? Tap a star.</p>
      {/* biome-ignore lint/a11y/useSemanticElements: a fieldset lays nothing out in the oldest web views. */}
      <div class="stars" role="group" aria-label="Your rating" aria-describedby="ratingRemark">
        {[1, 2, 3, 4, 5].map((count) => (
          <Star key={count} count={count} />
        ))}
      </div>
      <p id="ratingRemark" class="stars-remark" role="status" />
      <div id="ratingDetails" class="dispnone">
        <fieldset class="rating-options">
          <legend id="ratingQuestion" />
          <div id="ratingOptions" />
          <ErrorLine id="ratingOptions_error" />
        </fieldset>
        <Field
          id="ratingComment"
          kind="lines"
          label="Anything else? (optional)"
          maxlength={250}
          hint={
            <>
              <span id="ratingLeft">250</span> characters left
            </>
          }
          on={{ input: leftOverCharacters }}
        />
      </div>
    </div>
  );
}

function Star({ count }: { count: number }) {
  const actions = useActions({ run: chooseStar, with: [count] });
  return (
    <button type="button" id={`ratestar_${count}`} class="star" aria-pressed="false" {...actions}>
      <Icon name="favourite" label={count === 1 ? '1 star' : `${count} stars`} />
    </button>
  );
}

/** Replaces the form once the bank has the rating. */
export function RatingThanks() {
  return (
    <div id="ratingThanks" class="rating-thanks dispnone" role="status">
      <Icon name="success" />
      <h2>Thank you</h2>
      <p>Your feedback helps us make the app better.</p>
    </div>
  );
}
