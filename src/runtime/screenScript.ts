import { fernlight, isGroup, loader, publish, publishGlobals } from './namespace.ts';
import { isLoggedIn } from './server/mark.ts';

type Members = Record<string, unknown>;

/** What screens have published. These members keep the screens' variables alive after the customer leaves. */
const published = new Map<Members, Set<string>>();

/**
 * A screen's exports become members of `fernlight.app`: its hooks ("load_" and the id, the id and
 * "_Shown"), the operations that its page names, and whatever other screens or the container call.
 * `backPressed` is what the container's back key runs; on a screen without one the key leads to the previous screen.
 */
export function publishScreen({ backPressed = fernlight.app.leavePage, ...members }: Members): void {
  // A payment before the login has no session whose end could remove the accounts that its customer has unlocked.
  if (!isLoggedIn() && loader.type === 'PAGE') forgetScreens();
  place(fernlight.app, members);
  publishGlobals({ backPressed });
}

function place(owner: Members, members: Members): void {
  for (const [name, member] of Object.entries(members)) {
    if (isGroup(member)) {
      // Several screens can have operations under one name: each brings and takes its own.
      owner[name] ??= {};
      place(owner[name] as Members, member);
      continue;
    }
    owner[name] = member;
    published.set(owner, (published.get(owner) ?? new Set()).add(name));
  }
}

/** Removes what screens have published, and with it what the customer typed and read there. */
export function forgetScreens(): void {
  for (const [owner, names] of published) for (const name of names) delete owner[name];
  published.clear();
}

/** Modules that are loaded once, with the start page. Screen scripts share them instead of copying them. */
const modules: Record<string, unknown> = {};

publish(loader, { modules });
declare module './namespace.ts' {
  interface Loader {
    modules: Record<string, unknown>;
  }
}
declare global {
  /** Called by the container for the hardware back key. */
  var backPressed: () => void;
}
