/** A screen's own script, the latest that was asked for. It leaves the page when it has run. */
let latest: HTMLScriptElement | undefined;

/**
 * Keeps a late script of an overtaken page from running: it would replace the operations and the back key of the page
 * that is open by then.
 */
export function dropAwaitedScript(): void {
  // Scripts don't run in a document that nobody sees.
  if (latest?.isConnected) document.implementation.createHTMLDocument().adoptNode(latest);
}

/** The app's own scripts that a page lists, in the order in which they run. Nothing else on a page runs. */
export const listedScripts = (page: string): string[] =>
  page.match(/\.\.\/scripts\/(app\/\w+|shared)\.js/g) ?? [];

/** Runs scripts strictly one after another. One that is missing or fails doesn't stop the others. */
export async function loadScripts(paths: string[], isOvertaken: () => boolean): Promise<void> {
  for (const path of paths) {
    if (isOvertaken()) return;
    // What screens share is one copy; a screen's own script runs again at every opening.
    if (path === shared) await loadShared();
    else {
      latest = document.createElement('script');
      await loadScript(path, latest);
    }
  }
}

/** Fetches a screen's own script, without running it, before its page arrives and asks for it. */
export function fetchScript(scrid: string): void {
  const link = document.createElement('link');
  link.rel = 'preload';
  link.as = 'script';
  link.href = `../scripts/app/${scrid}.js`;
  link.onload = link.onerror = () => link.remove();
  document.head.append(link);
}

const shared = '../scripts/shared.js';

/** Loads what screens share. The first screens don't need it, but every other screen does. */
export const loadShared = (): Promise<void> => loadOnce(shared);

const loading: Record<string, Promise<void>> = {};

export function loadOnce(path: string): Promise<void> {
  loading[path] ??= loadScript(path);
  return loading[path];
}

function loadScript(path: string, script = document.createElement('script')): Promise<void> {
  return new Promise((resolve) => {
    script.onload = script.onerror = (event) => {
      // A script that couldn't be loaded is requested again the next time.
      if ((event as Event).type === 'error') delete loading[path];
      // What the script defined stays; the element would only pile up.
      script.remove();
      resolve();
    };
    script.src = path;
    document.head.append(script);
  });
}
