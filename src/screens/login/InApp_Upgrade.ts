import { fernlight } from '../../runtime/namespace';
import { setText } from '../../runtime/page/text';
import { endBusy } from '../../shell/busy';
import { asList } from '../../shell/callBank';

export function load_InApp_Upgrade(): void {
  const { whatsnewdata, oldappversion, newappversion } = inAppUpgrade.AppDetailsRes;
  const features = asList(whatsnewdata);
  document.getElementById('whats_new')?.classList.toggle('dispnone', features.length === 0);
  fernlight.data.scrdata.appUpgrade = features;
  fernlight.data.loadData('InApp_Upgrade');
  setText('appUpgrade__oldappversion', oldappversion);
  setText('appUpgrade__newappversion', newappversion);
  // The screen before may have been waiting for something.
  endBusy();
}
