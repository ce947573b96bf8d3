import { fernlight, loader, publish, publishGlobals } from './namespace.ts';

/**
 * A screen's exports become members of `fernlight.app`: its hooks ("load_" and the id, the id and
 * "_Shown"), the operations that its page names, and whatever other screens or the container call.
 * `backPressed` is what the container's back key runs; a screen without one keeps the previous screen's.
 */
export function publishScreen({ backPressed, ...members }: Record<string, unknown>): void {
  publish(fernlight.app, members);
  if (backPressed) publishGlobals({ backPressed });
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
