import { fernlight, publish } from '../runtime/namespace.ts';

/*
 * Answers of the container, and of the partner module in it, that nobody needs. Their requests must name a function
 * all the same, and the module calls some names on its own.
 */
const unheard = (): void => {};

const both = (request: string) => [`${request}Success`, `${request}Failure`];

const names = {
  app: [
    'onTapzoNotificationDeepLinkCallback',
    'tapzoPaymentFailureCallback',
    'tapzoPaymentFinishCallback',
    'onNucleionSdkLoggedOutCallback',
    'onsessionexitSuccess',
    'onsessionexitFailure',
    'timerFailure',
    'stopTimerSuccess',
    'stopTimerFailure',
    'mailSuccessCallback',
    'mailFailureCallback',
  ],
  common: [
    ...[
      'setGAUserID',
      'setGAUserProp',
      'setGACustEvnt',
      'setGATrackScreen',
      'setIOSAppScroll',
      'initTAPZOWebview',
      'setParentAppLoggedIn',
      'openDeepLink',
      'callNativeExtTAPZO',
      'onPaymentFinish',
    ].flatMap(both),
    'netWorkErrorCB',
    'StartListenerUniversalURLFailureCallback',
    'startNotificationCBFailure',
    // Pages of partners and of the bank that nobody waits for.
    'emptyFun',
    'fnSuccess',
    'fnFailure',
    'fnPreAppLoansFailure',
    'fnMutualFundFailure',
    'fnSGBFailure',
  ],
};

for (const name of names.app) publish(fernlight.app, { [name]: unheard });
for (const name of names.common) publish(fernlight.app.common, { [name]: unheard });
