import { fernlight } from '../namespace.ts';

/**
 * What a screen has asked for ends with the screen. Tells later whether the customer has left the page that is open
 * now. What begins before the first page has none to leave.
 */
export function watchScreen(): () => boolean {
  const { opening } = fernlight.data;
  return () => opening !== undefined && fernlight.data.opening !== opening;
}

/** For what follows an answer on its own screen only: a customer who has gone to another one stays there. */
export function whileHere<Answer extends unknown[]>(
  act?: (...answer: Answer) => void,
): (...answer: Answer) => void {
  const hasLeft = watchScreen();
  return (...answer) => {
    if (!hasLeft()) act?.(...answer);
  };
}
