import { fernlight, publish } from './namespace';

// Members whose own module is still to come. Each line goes when its module lands.
const nothing = (): void => {};
const util = {
  userDateFormat: (): string => '',
  userDateTimeFormat: (): string => '',
  initLog: (_level: string): void => {},
  callScreenAudit: (_type: string, _screenId: string): void => {},
  loadOfflineData: nothing,
  /** The text of a page that the app lacks, or null. */
  getDownloadFile: async (_fileName: string): Promise<string | null> => null,
  formatNumber: (
    value: unknown,
    _decimal: string,
    _thousands: string,
    _decimals: number | string,
    _mask: string,
  ): string => String(value ?? ''),
  unFormatNumber: (value: unknown, _separator?: string): string => String(value ?? ''),
  formatDate: (value: string, _from: string, _to: string): string | number => value,
};
const data = {
  // biome-ignore lint/suspicious/noExplicitAny: the tree has the shape of its screen.
  buildScreen: (): any => ({}),
  getObjValue: (element: Element): string => (element as HTMLInputElement).value,
  widgetdateformat: 'yyyy-MM-dd',
  getElemValue: (_elementId: string): string => '',
  addRow: (_container: string, _row: number): void => {},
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
  storeResponse: (_body: unknown): void => {},
  loadResponse: (_interfaceId: string): void => {},
};
publish(fernlight.util, util);
publish(fernlight.data, data);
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
type PendingData = typeof data;
type PendingServer = typeof server;
declare module './namespace' {
  interface Util extends PendingUtil {}
  interface Data extends PendingData {}
  interface Server extends PendingServer {}
}
