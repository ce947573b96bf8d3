import { asText } from '../runtime/values.ts';

/** Whether the app may open or show what lies there. At a desk that is also what the app's own server has. */
export function isSafeAddress(address: string | undefined): boolean {
  // An empty record, which some systems write for no address, would lead to a page of that name.
  if (!asText(address)) return false;
  try {
    const { protocol, origin } = new URL(address!, location.href);
    return protocol === 'https:' || (protocol === 'http:' && origin === location.origin);
  } catch {
    return false;
  }
}
