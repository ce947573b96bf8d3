import { openService } from '../../kit/serviceEntry/serviceEntry';
import { fernlight, publish } from '../../runtime/namespace';
import { store } from '../../runtime/store';

/** What the customer should know before a deposit is opened. */
interface Notices {
  EMAIL?: string;
  EmailMsg?: string;
  PAN?: string;
  PANMsg?: string;
}

/** He hears of one at a time, and goes on all the same. */
function noticeOf({ EMAIL, EmailMsg, PAN, PANMsg }: Notices): string | undefined {
  if (EMAIL === 'N') return EmailMsg;
  return PAN === 'N' ? PANMsg : undefined;
}

const kinds = {
  FD: { service: 'RDServiceValidator', screen: 'OpenFD', event: 'open_fd' },
  RD: { service: 'RDInitServiceValidator', screen: 'OpenRD', event: 'open_rd' },
};

/** Fetches what a term or a recurring deposit can be opened with, and opens its screen. */
function PreLaunchDepositValidator(type: keyof typeof kinds): Promise<void> {
  const { service, screen, event } = kinds[type];
  return openService({
    event: [event, `${event}_click`],
    service,
    body: () => ({ depositValReq: { type } }),
    options: {
      callId: type,
      result: { node: 'depositValRes', status: 'Status', otherCode: 'error' },
      failure: { any: ['QZR-LOGIN-TECH'] },
    },
    keep({ Response: Params }) {
      store('TENUREDBDATA', Params);
      Qzr[type] = { Params };
    },
    notice: ({ Response }) => noticeOf(Response),
    screen,
  });
}

/** The same for the deposit that is opened for what it will be worth in the end. */
function callTwinHarvest(): Promise<void> {
  return openService({
    event: ['twin_harvest', 'twin_harvest_click'],
    service: 'TwinHarvestDepositInit',
    body: () => ({ TVHServiceReq: {}, appVersion: fernlight.plugin.getAppversion() }),
    options: { paint: true, result: { node: 'TVHServiceRes' } },
    keep({ response }) {
      Qzr.TwinHarvest = response;
    },
    notice: ({ response }) => noticeOf(response),
    screen: 'TwinHarvest',
  });
}

const app = { PreLaunchDepositValidator };
publish(fernlight.app, app);
publish(fernlight.app, {
  DepositMenu: { PreLaunchRDVal: () => PreLaunchDepositValidator('RD'), callTwinHarvest },
});
type Published = typeof app;
declare module '../../runtime/namespace' {
  interface App extends Published {}
}
