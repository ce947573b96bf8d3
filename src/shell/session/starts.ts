/** What customers have begun before login, and want to finish before they see the dashboard. */
interface Start {
  isWaiting(): boolean;
  goOn(): Promise<void>;
}

const starts: Start[] = [];

export function offerStart(start: Start): void {
  starts.push(start);
}

export const waitingStart = (): Start | undefined => starts.find((start) => start.isWaiting());
