import { fernlight } from '../../runtime/namespace';

export function openRegistration(): void {
  fernlight.util.launchScreen('RegisterNew', 9);
}
