import type { JSX } from 'preact';
import { Text } from '../../../kit/form/Text';

/** A train with its times and stations, of the surrounding form or list. `faceOf` makes its record. */
export function TrainFace(): JSX.Element {
  return (
    <div class="train-face">
      <h2>
        <Text field="trainName" /> <Text field="trainNumber" />
      </h2>
      <p>
        <span>
          <strong>
            <Text field="departureTime" />
          </strong>
          <small>
            <Text field="from" />
          </small>
        </span>
        <span class="train-duration">
          <Text field="timeDuration" />
        </span>
        <span>
          <strong>
            <Text field="arrivalTime" />
          </strong>
          <small>
            <Text field="to" />
          </small>
        </span>
      </p>
    </div>
  );
}
