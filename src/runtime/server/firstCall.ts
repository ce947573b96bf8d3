import { fernlight, publish } from '../namespace.ts';
import { retrieve } from '../store.ts';

/*
 * The container carries requests only once it holds a nonce of the bank for this run. Requests that come before that wait
 * for it together.
 */

/** How long the bank may take to answer, and the container to fetch a nonce, in milliseconds. */
const patience = 15_000;

/** Undefined unless requests are waiting. */
let way: Promise<boolean> | undefined;
let endWait = (_hasNonce: boolean): void => {};

/**
 * Finds the bank and fetches a nonce. Returns whether requests can go out then. If they can't, the next request tries
 * again.
 */
export function openWay(): Promise<boolean> {
  way ??= findServer();
  return way;
}

async function findServer(): Promise<boolean> {
  const isOpen = (await isServerReachable()) && (await fetchNonce());
  way = undefined;
  return isOpen;
}

function fetchNonce(): Promise<boolean> {
  return new Promise((resolve) => {
    endWait = resolve;
    setTimeout(resolve, patience, false);
    fernlight.plugin.refreshServerNonce({
      successCallback: 'fernlight.server.postfnServerAvailableCB',
      failureCallback: 'fernlight.server.postfnServerAvailableFailureCB',
    });
  });
}

/**
 * The middleware has no page to show: a refusal of the method proves that it is there. An app that runs from the
 * container's own files may not read the answer of another address, but learns that there is one.
 */
async function isServerReachable(): Promise<boolean> {
  const search = new AbortController();
  setTimeout(() => search.abort(), patience);
  try {
    const address = retrieve('FERNLIGHTSERVERURL') ?? '';
    const { ok, status, type } = await fetch(address, {
      method: 'HEAD',
      mode: 'no-cors',
      signal: search.signal,
    });
    return ok || status === 405 || type === 'opaque';
  } catch {
    return false;
  }
}

/** Called by the container with its new nonce. */
function postfnServerAvailableCB(answer?: { serverNonce?: string }): void {
  const hasNonce = Boolean(answer?.serverNonce);
  if (hasNonce) fernlight.server.appSecToken = 'Y';
  endWait(hasNonce);
}

const server = {
  /** "Y" while the container holds a nonce. */
  appSecToken: '',
  postfnServerAvailableCB,
  postfnServerAvailableFailureCB: (): void => endWait(false),
};
publish(fernlight.server, server);
declare module '../namespace.ts' {
  interface Server extends Published<typeof server> {}
}
