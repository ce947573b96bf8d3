/*
 * Paints the version numbers and the new features from the reply held in inAppUpgrade.
 */
import { fillList } from '../../kit/list/list.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';

export function load_InApp_Upgrade(): void {
  // With no AppDetailsRes, the defaults give blank versions and hide the features rather than
  // throw.
  const {
    whatsnewdata: features = [],
    oldappversion = '',
    newappversion = '',
  } = inAppUpgrade.AppDetailsRes ?? {};
  showIf(features.length > 0, 'whats_new');
  fillList('whats_new_list', features);
  setText('appUpgrade__oldappversion', oldappversion);
  setText('appUpgrade__newappversion', newappversion);
}

/** The customer can only go on with the new version. */
export function backPressed(): void {}
