import type { JSX } from 'preact';
import { Badge } from '../../../kit/badge/Badge';
import { Card } from '../../../kit/card/Card';
import { Text } from '../../../kit/form/Text';
import { List } from '../../../kit/list/List';
import { ListRow } from '../../../kit/listRow/ListRow';
import { Section } from '../../../kit/section/Section';
import { Summary } from '../../../kit/summary/Summary';
import { TrainFace } from './TrainFace';

const iface = 'IRCTC_MyBookingDetails';

/** A ticket: its train, who travels and what it has cost. `paintTicket` fills it. */
export function Ticket(): JSX.Element {
  return (
    <>
      <Card>
        <List id="ticketFace" node="ticketJourney" iface={iface}>
          <TrainFace />
        </List>
        <Summary id="ticketRows">{null}</Summary>
      </Card>
      <Section title="Passengers">
        <List id="passenger_det" node="BookingDet" iface={iface}>
          <ListRow
            title={<Text field="passengerName" />}
            detail={<Text field="about" />}
            value={<SeatBadge />}
            valueDetail={<Text field="seat" />}
          />
        </List>
      </Section>
      <Section title="Fare">
        <Summary id="ticketFare">{null}</Summary>
      </Section>
      <Section id="GST_Row_main_div" title="GST details" hidden>
        <Summary id="ticketGst">{null}</Summary>
      </Section>
    </>
  );
}

/** How a passenger's seat stands: only one of the three has something to say. */
export function SeatBadge(): JSX.Element {
  return (
    <>
      <Badge look="good">
        <Text field="seated" />
      </Badge>
      <Badge look="waiting">
        <Text field="waiting" />
      </Badge>
      <Badge look="bad">
        <Text field="cancelled" />
      </Badge>
    </>
  );
}
