import { reportStep } from '../../shell/analytics.ts';
import { isServiceOpen } from '../../shell/availability/switches.ts';
import { callArea } from '../../shell/callArea.ts';
import { screenWith } from '../../shell/navigation/given.ts';

/** How the app opens a service. The steps run in this order. */
export interface Launcher {
  /** Name of the service on the bank's block list, if it isn't a screen. */
  block?: string;
  /** What is reported: a screen and an event, or one name for both, whose event ends in "_click". */
  event?: string | [screen: string, event: string];
  /** The service's screen, or the operation that gets it ready. */
  screen?: ScreenId;
  /** What that screen is opened with: `...payeesToPay.with('O')` gives both. */
  given?: unknown;
  run?: string;
  with?: unknown[];
}

export function runLauncher({ event, screen, given, run, ...launcher }: Launcher): void {
  if (!isServiceOpen(launcher.block)) return;
  if (event) {
    const [on, what] = typeof event === 'string' ? [event, `${event}_click`] : event;
    reportStep(on, what);
  }
  if (screen) screenWith(screen).open(given);
  if (run) void callArea(run, ...(launcher.with ?? []));
}
