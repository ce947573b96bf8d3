import { fernlight, publish } from '../namespace.ts';
import { getInt } from '../values.ts';

/** Classes of the theme for what goes out and what comes in. */
const movements: Record<number, [string, string]> = {
  9: ['pt-forward-out', 'pt-forward-in'],
  10: ['pt-back-out', 'pt-back-in'],
};

/** Longer than any movement of the theme. A hidden page or a lost event must not strand a screen. */
const longestMovement = 600;

/** Ends the running movement without its last step. */
let abandon: (() => void) | undefined;

/** The number of the movement; 0 for none. */
function getAnimation(value: unknown): number {
  const reduced = matchMedia('(prefers-reduced-motion: reduce)').matches;
  return reduced || !fernlight.user.enableanimations ? 0 : (getInt(value) ?? 0);
}

function getAnimationClasses(number: number): [string, string] {
  return movements[number] ?? movements[9];
}

/**
 * Moves one element out and another in, `current` being the class of the one that shows, and calls `done`
 * once at the end.
 */
export function exchange(
  outgoing: HTMLElement | null,
  incoming: HTMLElement,
  number: number,
  current: string,
  done: () => void,
): void {
  const moving = [outgoing, incoming].filter((element) => element !== null);
  const [outClass, inClass] = getAnimationClasses(number);
  const rest = () => {
    abandon = undefined;
    fernlight.animation.isanimating = false;
    for (const element of moving) element.classList.remove(outClass, inClass);
  };
  const end = () => {
    rest();
    outgoing?.classList.remove(current);
    incoming.classList.add(current);
    done();
  };

  if (number === 0) {
    end();
    return;
  }
  fernlight.animation.isanimating = true;
  incoming.classList.add(current, inClass);
  outgoing?.classList.add(outClass);
  const stopWaiting = afterAll(moving, end);
  abandon = () => {
    stopWaiting();
    rest();
    incoming.classList.remove(current);
  };
}

/** Calls `done` once, when the elements' own animations have ended or the time is up. */
function afterAll(elements: HTMLElement[], done: () => void): () => void {
  const moving = new Set<EventTarget>(elements);
  const stopWaiting = () => {
    clearTimeout(timer);
    for (const element of elements) element.removeEventListener('animationend', onEnd);
  };
  const finish = () => {
    stopWaiting();
    done();
  };
  const onEnd = (event: AnimationEvent) => {
    if (event.target && moving.delete(event.target) && moving.size === 0) finish();
  };
  const timer = setTimeout(finish, longestMovement);
  for (const element of elements) element.addEventListener('animationend', onEnd);
  return stopWaiting;
}

/** A newer launch ends the movement of the page that it overtakes. */
export function abandonAnimation(): void {
  abandon?.();
}

const animation = { isanimating: false, getAnimation, getAnimationClasses };
publish(fernlight.animation, animation);
declare module '../namespace.ts' {
  interface Animation extends Published<typeof animation> {}
}
