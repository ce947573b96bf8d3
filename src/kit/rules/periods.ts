export interface Period {
  from: Date;
  to: Date;
}

const dayLength = 86_400_000;

/** Days from one date to the other, whatever the time of day and daylight saving time. */
export function daysBetween({ from, to }: Period): number {
  const day = (date: Date) => Date.UTC(date.getFullYear(), date.getMonth(), date.getDate());
  return (day(to) - day(from)) / dayLength;
}

export const isInOrder = (period: Period): boolean => daysBetween(period) >= 0;

/** If the bank sets no number, no period is too long. */
export function isWithin(days: number): (period: Period) => boolean {
  return (period) => !(daysBetween(period) > days);
}
