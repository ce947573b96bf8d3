import { momentText, readMoment } from '../../runtime/formats/days.ts';
import type { Issue } from './shared/records.ts';

/** What an investor reads who comes too early or too late; nothing while bids are taken. */
export function whyClosed(
  { issueStartDate: start, issueEndDate: end }: Pick<Issue, 'issueStartDate' | 'issueEndDate'>,
  now: Date,
): string | undefined {
  const moment = Math.floor(now.getTime() / 1000) * 1000;
  if (!(readMoment(end) >= moment)) {
    return `Please choose another bid as this has reached the closed date ${momentText(end)}`;
  }
  return readMoment(start) <= moment
    ? undefined
    : `IPO is not yet opened for BID. Kindly BID after ${momentText(start)}`;
}
