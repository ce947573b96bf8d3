import type { JSX } from 'preact';
import { Badge } from '../../../kit/badge/Badge';
import { Text } from '../../../kit/form/Text';
import { ListRow } from '../../../kit/listRow/ListRow';
import { Summary } from '../../../kit/summary/Summary';
import { BidOptions } from './BidFields';

/** An application in full. `showApplication` fills it. */
export function ApplicationDetails(): JSX.Element {
  return (
    <>
      <Summary id="applicationRows" />
      <BidOptions id="placedBid" />
    </>
  );
}

/** One application of a list. */
export function ApplicationRow({ run }: { run: string }): JSX.Element {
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
