import type { JSX } from 'preact';
import { Text } from '../../../kit/form/Text.tsx';

/**
 * A train with its times and stations, of the surrounding form or list. `faceOf` makes the record of one that was
 * found; a booked one has the days of its journey too.
 */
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
            <Text kind="moment" field="fromDate" />
          </small>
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
            <Text kind="moment" field="toDate" />
          </small>
          <small>
            <Text field="to" />
          </small>
        </span>
      </p>
    </div>
  );
}
