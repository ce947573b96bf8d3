import { fernlight } from '../namespace.ts';

/**
 * A screen's requests end with the screen. Returns a function that tells whether the customer has left the page that is
 * open now. Before the first page, there is none to leave.
 */
export function watchScreen(): () => boolean {
  const { opening } = fernlight.data;
  return () => opening !== undefined && fernlight.data.opening !== opening;
}

/** Runs `act` only if the customer is still on the same page. */
export function whileHere<Answer extends unknown[]>(
  act?: (...answer: Answer) => void,
): (...answer: Answer) => void {
  const hasLeft = watchScreen();
  return (...answer) => {
    if (!hasLeft()) act?.(...answer);
  };
}
