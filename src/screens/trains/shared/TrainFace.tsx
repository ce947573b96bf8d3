import { Text } from '../../../kit/form/Text.tsx';

/**
 * A train with its times and stations, from the surrounding form or list. `trainFace` makes the record of a train that
 * was found. A booked train also has the days of its journey.
 */
export function TrainFace() {
  return (
    <div class="train-face">
      <h2>
        <Text field="trainName" /> <Text field="trainNumber" />
      </h2>
      <p>
        <strong>
          <Text field="departureTime" />
        </strong>
        <small>
          <Text field="timeDuration" />
        </small>
        <strong>
          <Text field="arrivalTime" />
        </strong>
      </p>
      <p class="train-ends">
        <small>
          <Text kind="moment" field="fromDate" /> <Text field="from" />
        </small>
        <small>
          <Text kind="moment" field="toDate" /> <Text field="to" />
        </small>
      </p>
    </div>
  );
}
