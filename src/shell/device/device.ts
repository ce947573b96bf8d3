import { fernlight } from '../../runtime/namespace.ts';

/** The one answer to the question which kind of phone this is. */
export function isIOS(): boolean {
  return fernlight.data.devicetype === 'IOS';
}
