import { fernlight, publish } from './namespace';

// Members whose own module is still to come. Each line goes when its module lands.
const util = {
  loadOfflineData: (): void => {},
  /** The text of a page that the app lacks, or null. */
  getDownloadFile: async (_fileName: string): Promise<string | null> => null,
};
publish(fernlight.util, util);

type PendingUtil = typeof util;
declare module './namespace' {
  interface Util extends PendingUtil {}
}
