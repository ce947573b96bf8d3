/**
 * The phone's native container. Members that answer at once give text; the others take a request as JSON
 * text and answer later by calling the function that the request names.
 */
interface Container {
  [member: string]: (...args: unknown[]) => string;
}

declare global {
  var Android: Container;
  var NSService: { nativeServiceExt(request: string): void };
}

/** Calls a member of the container that answers at once. */
export function askContainer(member: string, ...args: unknown[]): string {
  return globalThis.Android[member](...args);
}

/** Gives texts to a member that answers later, or never. The extension service is an object of its own. */
export function handOver(member: string, texts: string[]): void {
  if (member === 'nativeServiceExt') globalThis.NSService.nativeServiceExt(texts[0]);
  else globalThis.Android[member](...texts);
}
