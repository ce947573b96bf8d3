import { countDown } from '../countdown/countdown';

/** Shows how long a code is still valid. `ended` runs when it isn't any more. */
export function showValidity(id: string, seconds: number, ended: () => void): void {
  const ring = document.getElementById(id)!;
  const time = ring.querySelector('.validity-time')!;
  const show = (left: number): void => {
    time.textContent = `${Math.floor(left / 60)}:${String(left % 60).padStart(2, '0')}`;
    ring.style.setProperty('--left', `${left / seconds}turn`);
  };
  show(seconds);
  countDown(seconds, show, ended);
}
