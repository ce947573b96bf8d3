import { askPhone } from '../../bridge/askPhone.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';

/** The sound of a bill that is paid. Silence is no reason to disturb the customer. */
export function playPaidSound(): void {
  void askPhone('audio', { location: 'default', action: 'play', fileName: 'BharatConnectAudio' });
}

publish(fernlight.app.common, { BharatConnectAudioPlay: playPaidSound });
