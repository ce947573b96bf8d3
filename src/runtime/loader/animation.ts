import { fernlight, loader, publish } from '../namespace';
import { getInt } from '../values';
import { area } from './areas';

/** Classes of the theme for the outgoing and the incoming page. */
const movements: Record<number, [string, string]> = {
  9: ['pt-forward-out', 'pt-forward-in'],
  10: ['pt-back-out', 'pt-back-in'],
};

/** Longer than any movement of the theme. A hidden page or a lost event must not strand a screen. */
const longestMovement = 600;

/** Ends the running animation without its last steps. */
let abandon: (() => void) | undefined;

/** The number of the movement; 0 for none. */
function getAnimation(value: unknown): number {
  const reduced = matchMedia('(prefers-reduced-motion: reduce)').matches;
  return reduced || !fernlight.user.enableanimations ? 0 : (getInt(value) ?? 0);
}

function getAnimationClasses(number: number): [string, string] {
  return movements[number] ?? movements[9];
}

/** Moves the current page out and the loaded one in, then calls `shown`. */
export function animatePages(number: number, shown: () => void): void {
  const outgoing = area(loader.currdiv);
  const incoming = area(loader.loaddiv);
  const [outClass, inClass] = getAnimationClasses(number);

  const reset = () => {
    abandon = undefined;
    fernlight.animation.isanimating = false;
    outgoing.classList.remove('pt-page-current', outClass);
    incoming.classList.remove('pt-page-current', inClass);
  };
  const end = () => {
    reset();
    incoming.classList.add('pt-page-current');
    shown();
  };

  if (number === 0) {
    end();
    return;
  }
  fernlight.animation.isanimating = true;
  incoming.classList.add('pt-page-current', inClass);
  outgoing.classList.add(outClass);
  const stopWaiting = afterBoth([outgoing, incoming], end);
  abandon = () => {
    stopWaiting();
    reset();
    outgoing.classList.add('pt-page-current');
  };
}

/** Calls `done` once, when both elements' own animations have ended or the time is up. */
function afterBoth(elements: HTMLElement[], done: () => void): () => void {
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
type Published = typeof animation;
declare module '../namespace' {
  interface Animation extends Published {}
}
