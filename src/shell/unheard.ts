import { fernlight } from '../runtime/namespace';

/** Answers of the container that nobody needs. A request must name somebody to call all the same. */
const names = [
  'setGAUserID',
  'setGAUserProp',
  'setGACustEvnt',
  'setGATrackScreen',
  'setIOSAppScroll',
].flatMap((request) => [`${request}Success`, `${request}Failure`]);

const unheard = (): void => {};
for (const name of [...names, 'netWorkErrorCB']) Object.assign(fernlight.app.common, { [name]: unheard });
