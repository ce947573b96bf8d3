import { fernlight, publish } from '../runtime/namespace.ts';
import { store } from '../runtime/store.ts';
import { reportStep } from './analytics.ts';
import { callBank } from './callBank.ts';
import { tell } from './question.ts';

/** A feature that the bank is asked about at the moment when the customer opens it. */
interface Module {
  /** Screen and event that are reported first. */
  event?: [screen: string, event: string];
  open: () => void;
}

const openScreen = (screen: string) => () => fernlight.util.launchScreen(screen, 9);

const payTo = (kind: string) => () => {
  store('TRANSFERFRONT', kind);
  fernlight.util.launchScreen('TransferPayeeList', 9);
};

const modules: Record<string, Module> = {
  CARDCONTROL: {
    event: ['card_control', 'card_control_click'],
    open: () => fernlight.app.launchcardControl(),
  },
  CTL: {
    event: ['transfer_limit', 'transfer_limit_click'],
    open: () => fernlight.app.launchChangeTransferLimit(),
  },
  EasbaMenu: { event: ['easba', 'easba_click'], open: () => fernlight.app.clickasba() },
  TNEB: {
    event: ['tneb', 'tneb_click'],
    open: () => {
      report(['tneb', 'tneb_click']);
      fernlight.util.launchScreen('TNEBMenu', 9);
    },
  },
  TransferOwnAcc: { open: openScreen('TransferOwnAcc') },
  TransferOtherAcc: { open: payTo('OTHER') },
  TransferWithin: { open: payTo('WITHIN') },
  TransferImpsMmid: { open: payTo('MMID') },
  VDBC: { open: () => fernlight.app.callInitVirtualDebitCard() },
};

function report([screen, event]: [string, string]): void {
  reportStep(screen, event);
}

/** Opens a module if the bank has it open at this moment; otherwise the customer is told why not. */
async function BlockoutCheck(name: string): Promise<void> {
  const module = modules[name];
  if (module?.event) report(module.event);
  const request = { BlockOutCheckReq: { Module: name } };
  const isOpen = await callBank('AppCommonBlockOut', request, {
    callId: name,
    paint: true,
    result: {},
    failure: { otherStatus: ['QZR-LOGIN-TECH'] },
  });
  if (isOpen) module?.open();
}

async function Governmentschemeblockout(): Promise<void> {
  const reply = await callBank(
    'socialsecurity_BlockoutCall',
    { userId: Qzr.custDetails.custId },
    { callId: '', paint: true, failure: { otherStatus: ['QZR-LOGIN-TECH'] } },
  );
  if (!reply) return;
  if (reply.status === 'success' && reply.statusCode === '0') {
    fernlight.util.launchScreen('GovernmentScheme', 9);
  } else if (reply.statusCode === '1' && reply.errorCode === 'VYL-ACTIONS-INFO') {
    await tell('PLQ-INFO-001', reply.errorMessage);
  } else if (
    reply.statusCode === '1' &&
    (reply.errorCode === 'VYL-ACTIONS-ERR' || reply.StatusCode === '1')
  ) {
    await tell('PLQ-ERROR', reply.errorMessage);
  } else {
    await tell('QZR-LOGIN-TECH');
  }
}

/** Opens a menu with its new entries marked. Without an answer it opens unmarked. */
async function InitModuleBadge(Type: 'DEPOSIT' | 'SERVICE_REQUEST', menu: string): Promise<void> {
  const name = Type === 'DEPOSIT' ? 'deposits' : 'service_request';
  report([name, `${name}_click`]);
  const request = { ModuleNewBadgeInitReq: { Type } };
  const reply = await callBank('ModuleNewBadgeInit', request, { callId: menu, silent: true });
  const badges = reply?.ModuleNewBadgeInitRes;
  store('BADGEDATA', badges?.statusCode === '0' ? JSON.stringify(badges.response) : '');
  fernlight.util.launchScreen(menu, 9);
}

const app = { Governmentschemeblockout };
const common = { BlockoutCheck, InitModuleBadge };
publish(fernlight.app, app);
publish(fernlight.app.common, common);
type PublishedApp = typeof app;
type PublishedCommon = typeof common;
declare module '../runtime/namespace.ts' {
  interface App extends PublishedApp {}
  interface Common extends PublishedCommon {}
}
