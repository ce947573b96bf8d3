/** What somebody has begun before his login, and wants to go on with before he sees the dashboard. */
interface Start {
  isWaiting(): boolean;
  goOn(): Promise<void>;
}

const starts: Start[] = [];

export function offerStart(start: Start): void {
  starts.push(start);
}

export const waitingStart = (): Start | undefined => starts.find((start) => start.isWaiting());
