/*
 * Shows an application either as a row in a list or in full. The row binds its texts to the fields
 * of an application, while the full view has containers that are filled by id.
 */
import type { Application } from '../../../bank/shares.ts';
import { Badge } from '../../../kit/badge/Badge.tsx';
import { fieldsOf, Text } from '../../../kit/form/Text.tsx';
import { ListRow } from '../../../kit/listRow/ListRow.tsx';
import type { Operation } from '../../../kit/page/actions.tsx';
import { Summary } from '../../../kit/summary/Summary.tsx';
import { BidOptions } from './BidFields.tsx';

const application = fieldsOf<Application>();

/** An application in full. `showApplication` fills it. */
export function ApplicationDetails() {
  // The ids are fixed, so a page can hold this only once. `placedBid` is also the prefix that
  // `showApplication` passes to `paintBids`.
  return (
    <>
      <Summary id="applicationRows" />
      <BidOptions id="placedBid" />
    </>
  );
}

export function ApplicationRow({ run }: { run: Operation }) {
  return (
    <ListRow
      icon="stocks"
      title={<Text field={application.issueName} />}
      detail={
        <>
          Bid ID <Text field={application.appRefNum} />
        </>
      }
      value={
        <Badge>
          <Text field={application.appStatus} />
        </Badge>
      }
      run={run}
    />
  );
}
