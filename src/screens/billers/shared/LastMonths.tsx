import { Notice } from '../../../kit/notice/Notice.tsx';
import { PeriodFields } from '../../../kit/period/PeriodFields.tsx';
import { dayFields, monthsShown } from './ids.ts';

/** Asks for days of the last months. `offerLastMonths` sets how many months. */
export function LastMonths({ what }: { what: string }) {
  return (
    <>
      <PeriodFields fields={dayFields} />
      <Notice>
        You can see {what} from the last <span id={monthsShown}>6</span> months.
      </Notice>
    </>
  );
}
