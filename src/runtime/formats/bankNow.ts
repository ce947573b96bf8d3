/** India is 5:30 hours ahead of UTC all year round. */
const ahead = 330;

/**
 * A moment as the bank's clocks show it, wherever the phone is. For days and texts only: to compare with `Date.now()`,
 * use the moment itself.
 */
export function bankTime(moment: Date): Date {
  const there = new Date(moment.getTime() + ahead * 60_000);
  // Without the zone at its end, the text is read as the phone's own time.
  return new Date(there.toISOString().slice(0, -1));
}

export const bankNow = (): Date => bankTime(new Date());

/** Follows a time if the customer's own clock shows another one. */
export const zoneMark = (): string => (new Date().getTimezoneOffset() === -ahead ? '' : ' IST');
