/*
 * Lays out one query as a status badge above a summary, both empty until UPIGetQueryDetails_Shown
 * fills them.
 */
import { Badge } from '../../kit/badge/Badge.tsx';
import { Screen } from '../../kit/page/Screen.tsx';
import { Summary } from '../../kit/summary/Summary.tsx';

export default (
  <Screen title="Your query">
    <p>
      <Badge id="ticketStatus" />
    </p>
    <Summary id="ticketRows" />
  </Screen>
);
