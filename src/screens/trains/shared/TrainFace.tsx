import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import type { ShownTrain } from './trains.ts';

const train = fieldsOf<ShownTrain>();

/**
 * A train with its times and stations, from the surrounding form or list. `trainFace` makes the record of a train that
 * was found. A booked train also has the days of its journey.
 */
export function TrainFace() {
  return (
    <div class="train-face">
      <h2>
        <Text field={train.trainName} /> <Text field={train.trainNumber} />
      </h2>
      <p>
        <strong>
          <Text field={train.departureTime} />
        </strong>
        <small>
          <Text field={train.timeDuration} />
        </small>
        <strong>
          <Text field={train.arrivalTime} />
        </strong>
      </p>
      <p class="train-ends">
        <small>
          <Text kind="moment" field={train.fromDate} /> <Text field={train.from} />
        </small>
        <small>
          <Text kind="moment" field={train.toDate} /> <Text field={train.to} />
        </small>
      </p>
    </div>
  );
}
