import { fernlight } from '../runtime/namespace';

/*
 * Answers of the container and of the partner module in it that nobody needs. Their requests must name
 * somebody to call all the same, and the module calls some names by itself.
 */
const unheard = (): void => {};

const both = (request: string) => [`${request}Success`, `${request}Failure`];

const names = {
  common: [
    ...['setGAUserID', 'setGAUserProp', 'setGACustEvnt', 'setGATrackScreen', 'setIOSAppScroll'].flatMap(both),
    'netWorkErrorCB',
    'StartListenerUniversalURLFailureCallback',
    'startNotificationCBFailure',
    'stopNotificationCB',
  ],
};

for (const name of names.common) Object.assign(fernlight.app.common, { [name]: unheard });
