import { fernlight, publish } from '../namespace.ts';
import { retrieve } from '../store.ts';

/*
 * The container carries requests only once it holds a nonce of the bank for this run. Requests that come before that wait
 * for it together.
 */

/** Undefined unless requests are waiting. */
let wait: { isOpen: Promise<boolean>; end(isOpen: boolean): void } | undefined;

/** As long as a request may take. */
const patience = 60_000;
let giveUp: ReturnType<typeof setTimeout>;

/** Finds the bank and fetches a nonce. Returns whether requests can go out then. */
export function openWay(): Promise<boolean> {
  clearTimeout(giveUp);
  giveUp = setTimeout(endWait, patience, false);
  if (!wait) {
    let end = (_isOpen: boolean): void => {};
    const isOpen = new Promise<boolean>((resolve) => {
      end = resolve;
    });
    wait = { isOpen, end };
    findServer();
  }
  return wait.isOpen;
}

function endWait(isOpen: boolean): void {
  clearTimeout(giveUp);
  wait?.end(isOpen);
  wait = undefined;
}

const nextProbeAfter = 3000;
/** The first probe allows for a slow line. The others end earlier, as a browser keeps few connections open. */
const patienceOfNext = 12_000;

/**
 * A bad line may lose a probe though the bank is there. Others follow, and the first answer counts for all requests.
 */
function findServer(): void {
  const current = wait;
  let isSettled = false;
  const probe = async (longest: number): Promise<void> => {
    if (isSettled || wait !== current) return;
    setTimeout(probe, nextProbeAfter, patienceOfNext);
    const isThere = await isServerReachable(longest);
    if (isThere === undefined || isSettled || wait !== current) return;
    isSettled = true;
    if (isThere) fetchNonce();
    else endWait(false);
  };
  void probe(patience);
}

function fetchNonce(): void {
  fernlight.plugin.refreshServerNonce({
    successCallback: 'fernlight.server.postfnServerAvailableCB',
    failureCallback: 'fernlight.server.postfnServerAvailableFailureCB',
  });
  const current = wait;
  // What the container asks the bank can get lost as well.
  setTimeout(() => wait === current && fetchNonce(), patienceOfNext);
}

/**
 * The middleware has no page to show: a refusal of the method proves that it is there. An app that runs from the
 * container's own files may not read the answer of another address, but learns that there is one. Returns undefined if
 * none comes in time.
 */
async function isServerReachable(longest: number): Promise<boolean | undefined> {
  const signal = AbortSignal.timeout(longest);
  try {
    const address = retrieve('FERNLIGHTSERVERURL') ?? '';
    const { ok, status, type } = await fetch(address, {
      method: 'HEAD',
      mode: 'no-cors',
      signal,
    });
    return ok || status === 405 || type === 'opaque';
  } catch {
    return signal.aborted ? undefined : false;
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
