/** India is 5:30 hours ahead of UTC all year round. */
const ahead = 330;

/**
 * A moment as the bank's clocks show it, wherever the phone is. For days and texts only: what is to be compared with
 * `Date.now()` needs the moment itself.
 */
export function bankTime(moment: Date): Date {
  const there = new Date(moment.getTime() + ahead * 60_000);
  // Without the zone at its end, the text is read as the phone's own time.
  return new Date(there.toISOString().slice(0, -1));
}

export const bankNow = (): Date => bankTime(new Date());

/** Behind a time, for a customer whose own clock shows another one. */
export const zoneMark = (): string => (new Date().getTimezoneOffset() === -ahead ? '' : ' IST');
