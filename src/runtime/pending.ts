import { fernlight, publish } from './namespace';

// Members whose own module is still to come. Each line goes when its module lands.
const nothing = (): void => {};
const util = {
  initLog: (_level: string): void => {},
  callScreenAudit: (_type: string, _screenId: string): void => {},
  loadOfflineData: nothing,
  /** The text of a page that the app lacks, or null. */
  getDownloadFile: async (_fileName: string): Promise<string | null> => null,
};
const server = {
  serverCallCounter: 0,
  getHeader: (_interfaceName: string, _screenId: string): object => ({}),
  callServer: (
    _requestInterface: string,
    _replyInterface: string,
    _build: 'Y' | 'N',
    _body: string,
    _paint: 'Y' | 'N',
    _callId: string,
    _async: boolean | string,
    _callback?: ServerCallback,
  ): void => {},
  logout: (_callback: ServerCallback): void => {},
  reLogin: (_userId: string, _pin: string, _callback: unknown, _biometric?: 'Y'): void => {},
  storeResponse: (_body: unknown): void => {},
  loadResponse: (_interfaceId: string): void => {},
};
publish(fernlight.util, util);
publish(fernlight.server, server);

export type ServerCallback = (
  callId: string,
  interfaceId: string,
  status: string,
  errors: { errorCode: string; errorMessage?: string }[],
  // biome-ignore lint/suspicious/noExplicitAny: every service has a reply of its own shape.
  body: any,
) => void;

type PendingUtil = typeof util;
type PendingServer = typeof server;
declare module './namespace' {
  interface Util extends PendingUtil {}
  interface Server extends PendingServer {}
}
