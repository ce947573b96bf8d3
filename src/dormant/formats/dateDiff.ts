/** How far one date lies from another, in whole units that add up. */
export interface DateDiff {
  days: number;
  hours: number;
  minutes: number;
  seconds: number;
  date1: Date;
  date2: Date;
}

function diff(date1: Date, date2: Date): DateDiff {
  const distance = Math.floor((date1.getTime() - date2.getTime()) / 1000);
  const minutes = Math.floor(distance / 60);
  const hours = Math.floor(minutes / 60);
  const days = Math.floor(hours / 24);
  return {
    days,
    hours: hours - days * 24,
    minutes: minutes - hours * 60,
    seconds: distance - minutes * 60,
    date1,
    date2,
  };
}

Object.defineProperty(Date, 'diff', { value: diff });
Object.defineProperty(Date.prototype, 'diff', {
  value(this: Date, other: Date) {
    return diff(this, other);
  },
});
declare global {
  interface DateConstructor {
    diff(date1: Date, date2: Date): DateDiff;
  }
  interface Date {
    /** How far this date lies after the other one. */
    diff(other: Date): DateDiff;
  }
}
