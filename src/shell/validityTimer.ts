import { fernlight, publish, publishGlobals } from '../runtime/namespace.ts';
import { setText } from '../runtime/page/text.ts';
import { formatTime, timeToSeconds } from './dates.ts';
import { belongsTo } from './session/owners.ts';

const places = { transaction: 'ValidUptotimer', payment: 'paymentValidUpto' };
/** Below two hours the time left is shown as short. */
const short = 7200;

/** Shows how long a payment or a transaction stays valid. A new countdown ends the previous one. */
function startTimer(clock: string): void {
  let left = timeToSeconds(clock);
  const place = globalThis.timer === 'txn' ? places.transaction : places.payment;
  clearInterval(intervalId);
  Object.assign(globalThis, { succTimerflg: true, Timerflg: true });
  globalThis.intervalId = setInterval(() => {
    if (left <= 0) {
      clearInterval(intervalId);
      for (const id of Object.values(places)) setText(id, 'Reached');
      return;
    }
    setText(place, formatTime(left));
    for (const id of Object.values(places)) {
      const classes = document.getElementById(id)?.classList;
      classes?.toggle('avil-red', left < short);
      classes?.toggle('avil-green', left >= short);
    }
    left -= 1;
  }, 1000);
}

belongsTo('customer', { forget: () => clearInterval(intervalId) });

publish(fernlight.app, { startTimer, timeToSeconds, formatTime });
publishGlobals({ intervalId: undefined, timer: '', succTimerflg: false, Timerflg: false });
declare global {
  var intervalId: ReturnType<typeof setInterval> | undefined;
  /** "txn" for a transaction; the screen sets it before it starts the countdown. */
  var timer: string;
  /** A countdown has been started. */
  var succTimerflg: boolean;
  var Timerflg: boolean;
}
