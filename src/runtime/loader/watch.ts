import { fernlight } from '../namespace.ts';

/**
 * A screen's requests end with the screen. Returns a function that tells whether the customer has left the page that is
 * open now. Before the first page, there is none to leave.
 */
export function watchScreen(): () => boolean {
  const { opening } = fernlight.data;
  return () => opening !== undefined && fernlight.data.opening !== opening;
}

/**
 * Never returns, so that the caller does nothing more once the customer has left its page or the session has ended. Each
 * call has its own promise: a shared one would keep in memory all that has ever waited for it.
 */
export const waitForever = (): Promise<never> => new Promise(() => {});

/** Runs `act` only if the customer is still on the same page. */
export function whileHere<Answer extends unknown[]>(
  act?: (...answer: Answer) => void,
): (...answer: Answer) => void {
  const hasLeft = watchScreen();
  return (...answer) => {
    if (!hasLeft()) act?.(...answer);
  };
}
