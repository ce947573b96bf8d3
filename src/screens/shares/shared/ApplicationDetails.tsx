import { Badge } from '../../../kit/badge/Badge.tsx';
import { Text } from '../../../kit/form/Text.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import { Summary } from '../../../kit/summary/Summary.tsx';
import { BidOptions } from './BidFields.tsx';

/** An application in full. `showApplication` fills it. */
export function ApplicationDetails() {
  return (
    <>
      <Summary id="applicationRows" />
      <BidOptions id="placedBid" />
    </>
  );
}

export function ApplicationRow({ run }: { run: string }) {
  return (
    <ListRow
      icon="stocks"
      title={<Text field="issueName" />}
      detail={
        <>
          Bid ID <Text field="appRefNum" />
        </>
      }
      value={
        <Badge>
          <Text field="appStatus" />
        </Badge>
      }
      run={run}
    />
  );
}
