import { reportFault } from '../runtime/fault.ts';

/**
 * The phone's native container. Members that answer at once give text; the others take a request as JSON
 * text and answer later by calling the function that the request names. CONTAINER.md lists them all: a container
 * may lack some.
 */
interface Container {
  [member: string]: (...args: unknown[]) => string;
}

declare global {
  var Android: Container;
  var NSService: { nativeServiceExt(request: string): void };
}

/** Calls a member that answers at once. A container without it returns an empty text. */
export function askContainer(member: string, ...args: unknown[]): string {
  return globalThis.Android[member]?.(...args) ?? '';
}

/**
 * Gives texts to a member that answers later, or never. `refuse` runs if the container has no such member, or if the
 * call fails.
 */
export function callContainer(member: string, texts: string[], refuse = () => {}): void {
  const service = (member === 'nativeServiceExt' ? globalThis.NSService : globalThis.Android) as Container;
  try {
    service[member](...texts);
  } catch (error) {
    if (service?.[member]) reportFault(`The container's ${member}`, error);
    // No phone answers before the call has returned.
    void Promise.resolve().then(refuse);
  }
}
