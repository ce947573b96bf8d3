import { asText } from '../../runtime/values.ts';

/** Whether the app may open or show this address. On a desk, the app's own server is allowed too. */
export function isSafeAddress(address: string | undefined): boolean {
  // An empty record, which some systems send for no address, would lead to a page of that name.
  if (!asText(address)) return false;
  try {
    const { protocol, origin } = new URL(address!, location.href);
    return protocol === 'https:' || (protocol === 'http:' && origin === location.origin);
  } catch {
    return false;
  }
}
