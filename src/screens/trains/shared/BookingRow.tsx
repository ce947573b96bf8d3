/*
 * Lays out one booking as a row with its route, train, PNR, quota, journey date and numbers by
 * status. It names fields instead of taking values, so the same layout serves every record of a
 * list. The caller decides what a tap runs and may replace the last line.
 */
import type { ComponentChildren } from 'preact';
import { Badge } from '../../../kit/badge/Badge.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import type { ShownBooking } from './bookingRows.ts';

/**
 * Ties the field names below to `ShownBooking`, the record that each row is filled from.
 */
const booking = fieldsOf<ShownBooking>();

interface Props {
  run: Operation;
  /** Last line of the row. By default, the day of the booking. */
  children?: ComponentChildren;
}

/** One booking of a list. `shownBooking` makes its record. */
export function BookingRow({ run, children }: Props) {
  // The day of the booking appears only if `children` is null or undefined. An empty text would
  // still replace it.
  return (
    <ListRow
      icon="train"
      title={<Text field={booking.way} />}
      detail={
        <>
          <Text field={booking.train} />
          <br />
          PNR <Text field={booking.PNRNUMBER} /> · <Text field={booking.QUOTA} />
          <br />
          {children ?? (
            <>
              Booked on <Text kind="moment" field={booking.BOOKINGDATE} />
            </>
          )}
        </>
      }
      value={<Text kind="moment" field={booking.JOURNEYDATE} />}
      valueDetail={
        <>
          <Badge look="good">
            <Text field={booking.booked} />
          </Badge>
          <Badge look="bad">
            <Text field={booking.cancelled} />
          </Badge>
          <Badge>
            <Text field={booking.other} />
          </Badge>
        </>
      }
      run={run}
    />
  );
}
