/** Names a fault of the app in the phone's console. */
export function reportFault(what: string, error: unknown): void {
  console.error(`${what} failed`, error);
}
