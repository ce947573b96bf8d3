import { askPhone } from '../../bridge/askPhone';
import { fernlight, publish } from '../../runtime/namespace';

/** The sound of a bill that is paid. Silence is no reason to disturb the customer. */
function BharatConnectAudioPlay(): void {
  void askPhone('audio', { location: 'default', action: 'play', fileName: 'BharatConnectAudio' });
}

const common = { BharatConnectAudioPlay };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace' {
  interface Common extends Published {}
}
