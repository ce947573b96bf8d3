import type { Issue } from '../../bank/shares.ts';
import { momentText, readMoment, wholeDay } from '../../runtime/formats/days.ts';

type Window = Pick<Issue, 'issueStartDate' | 'issueEndDate'>;

/** For a list: "Bids until 26 Dec 2026". */
export function windowText({ issueStartDate: start, issueEndDate: end }: Window, now: Date): string {
  if (!(readMoment(end) >= now.getTime())) return `Closed on ${wholeDay(end)}`;
  return readMoment(start) <= now.getTime() ? `Bids until ${wholeDay(end)}` : `Bids from ${wholeDay(start)}`;
}

/** Why an issue takes no bids yet, or no longer. Undefined while it takes them. */
export function whyClosed(
  { issueStartDate: start, issueEndDate: end }: Window,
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
