import { answers, service } from './answer.ts';
import { state } from './state.ts';

/** The browser's own position if it may be asked, otherwise the one that the phone was given. */
async function position(): Promise<{ latitude: number; longitude: number }> {
  const found = (await browserPosition()) ?? state.position;
  if (!found) throw new Error('Location is switched off');
  return found;
}

async function browserPosition(): Promise<typeof state.position> {
  const permission = await navigator.permissions.query({ name: 'geolocation' });
  // Nobody would answer the question in an automatic browser.
  if (permission.state === 'denied' || (permission.state === 'prompt' && navigator.webdriver))
    return undefined;
  return new Promise((resolve) => {
    const take = ({ coords: { latitude, longitude } }: GeolocationPosition) =>
      resolve({ latitude, longitude });
    navigator.geolocation.getCurrentPosition(take, () => resolve(undefined), { timeout: 5000 });
  });
}

export const whereaboutsMembers = {
  startGpsLocationListener: answers<'startUpdatingLocation'>(() => {
    state.isLocating = true;
    return position();
  }),
  stoptGpsLocationListener: service(() => {
    state.isLocating = false;
  }),
  getPresentLatLong: answers<'getLocation'>(position),
};
