/*
 * Lays out a ticket with its train, passengers, fare and further details, as empty lists and
 * summaries that are filled by their IDs. The passengers come in two variants, plain rows or rows
 * with a checkbox, depending on whether the screen passes in `ticks`. Both variants show the same
 * fields of a traveller, and share the badges for the seat.
 */
import type { ComponentChildren } from 'preact';
import { Badge } from '../../../kit/badge/Badge.tsx';
import { Card } from '../../../kit/card/Card.tsx';
import { Checkbox } from '../../../kit/field/Checkbox.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import { List } from '../../../kit/list/List.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import { Section } from '../../../kit/section/Section.tsx';
import { Summary } from '../../../kit/summary/Summary.tsx';
import type { passengerTicks } from './passengerTicks.ts';
import { TrainFace } from './TrainFace.tsx';
import type { ShownTraveller } from './ticket.ts';

/**
 * Ties the field names below to `ShownTraveller`, for both variants of the list.
 */
const passenger = fieldsOf<ShownTraveller>();

const iface = 'IRCTC_MyBookingDetails';

interface Props {
  /** Lets the customer select passengers. The screen exports these operations under its own name. */
  ticks?: typeof passengerTicks;
  /** What the customer wants done for the passengers. */
  children?: ComponentChildren;
}

/** A ticket: its train, its passengers and what it cost. `paintTicket` fills it. */
export function Ticket({ ticks, children }: Props) {
  // Only one variant of the passenger list is rendered, and both use the same ID and node, so the
  // code that fills the list need not tell them apart. The sections for booking and GST details
  // start hidden and have to be shown once there is something in them.
  return (
    <>
      <Card>
        <List id="ticketFace" node="ticketJourney" iface={iface}>
          <TrainFace />
        </List>
        <Summary id="ticketRows" />
      </Card>
      <Section title="Passengers">{ticks ? <PassengerTicks run={ticks} /> : <Passengers />}</Section>
      {children}
      <Section title="Fare">
        <Summary id="ticketFare" />
      </Section>
      <Section id="ticketDetailsBox" title="Booking" hidden>
        <Summary id="ticketDetails" />
      </Section>
      <Section id="GST_Row_main_div" title="GST details" hidden>
        <Summary id="ticketGst" />
      </Section>
    </>
  );
}

/**
 * The list has a single row as its pattern, which is repeated for each passenger.
 */
function Passengers() {
  return (
    <List id="passenger_det" node="BookingDet" iface={iface}>
      <ListRow
        title={<Text field={passenger.passengerName} />}
        detail={<Text field={passenger.about} />}
        value={<SeatBadge />}
        valueDetail={<Text field={passenger.seat} />}
      />
    </List>
  );
}

/**
 * The checkbox for all passengers stands outside the list, so it exists once, while the one inside
 * is repeated for each passenger. The latter takes its state from `isChosen` in the record, so a
 * tick has to be kept there to survive when the list is filled again.
 */
function PassengerTicks({ run }: { run: typeof passengerTicks }) {
  return (
    <>
      <div id="allPassengers" class="ticket-choice">
        <Checkbox id="selectAllCheckBox" on={{ change: run.SelectAll }}>
          All passengers
        </Checkbox>
      </div>
      <List id="passenger_det" node="BookingDet" iface={iface}>
        <div class="ticket-choice">
          <Checkbox field={passenger.isChosen} on={{ change: run.toggeleCheck }}>
            <Text field={passenger.passengerName} />
            <small>
              <Text field={passenger.about} />
            </small>
          </Checkbox>
          <p>
            <SeatBadge />
            <small>
              <Text field={passenger.seat} />
            </small>
          </p>
        </div>
      </List>
    </>
  );
}

/** The status of a passenger's seat. Only one of the three badges has a text. */
function SeatBadge() {
  // The row is laid out before any passenger is known, so it can't pick a badge itself. All three
  // are present, and the record decides through its texts which one speaks.
  return (
    <>
      <Badge look="good">
        <Text field={passenger.seated} />
      </Badge>
      <Badge look="waiting">
        <Text field={passenger.waiting} />
      </Badge>
      <Badge look="bad">
        <Text field={passenger.cancelled} />
      </Badge>
    </>
  );
}
