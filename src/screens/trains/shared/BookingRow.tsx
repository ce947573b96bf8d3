import type { ComponentChildren } from 'preact';
import { Badge } from '../../../kit/badge/Badge.tsx';
import { Text } from '../../../kit/form/Text.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';

interface Props {
  run: string;
  /** Last line of the row. By default, the day of the booking. */
  children?: ComponentChildren;
}

/** One booking of a list. `bookingRow` makes its record. */
export function BookingRow({ run, children }: Props) {
  return (
    <ListRow
      icon="train"
      title={<Text field="way" />}
      detail={
        <>
          <Text field="train" />
          <br />
          PNR <Text field="PNRNUMBER" /> · <Text field="QUOTA" />
          <br />
          {children ?? (
            <>
              Booked on <Text kind="moment" field="BOOKINGDATE" />
            </>
          )}
        </>
      }
      value={<Text kind="moment" field="JOURNEYDATE" />}
      valueDetail={
        <>
          <Badge look="good">
            <Text field="booked" />
          </Badge>
          <Badge look="bad">
            <Text field="cancelled" />
          </Badge>
          <Badge>
            <Text field="other" />
          </Badge>
        </>
      }
      run={run}
    />
  );
}
