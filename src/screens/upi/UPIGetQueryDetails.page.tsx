import { Badge } from '../../kit/badge/Badge';
import { Screen } from '../../kit/page/Screen';
import { Summary } from '../../kit/summary/Summary';

export default (
  <Screen title="Your query">
    <p>
      <Badge id="ticketStatus" />
    </p>
    <Summary id="ticketRows" />
  </Screen>
);
