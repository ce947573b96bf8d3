import { fernlight, publish } from '../../runtime/namespace';
import type { ServerCallback } from '../../runtime/server/request';
import { endBusy } from '../busy';

/** What the management of the debit cards starts with, and leaves behind. */
function clearDBCDetails(): void {
  Object.assign(fernlight.app.globals, { uniqueTxnId: '', cid: '' });
  Object.assign(Qzr.debitCardManagement, { dbcDetails: [], currentDBCObject: {}, cardIndex: '' });
}

/** The bank has answered the removal of a card. */
const removeCardCB: ServerCallback = (_callId, _interfaceId, status, _errors, body) => {
  endBusy();
  if (status !== 'success') return;
  fernlight.util.displayMessage('PLQ-INFO-001', body?.twoFactorAuthRes?.DCMResponse?.Response?.desc);
};

function navigateToDCM(): void {
  fernlight.util.launchScreen('DebitCardMenu', 10);
}

function navigateToDCM_ContolConf(): void {
  fernlight.util.launchScreen('DBC_ControlConfiguration', 10);
}

/** Without the cards there is nothing to do on their menu; other screens stay. */
function navigateToHomeFromDCM(): void {
  if (fernlight.data.scrid === 'DebitCardMenu') fernlight.util.launchScreen('LandingPage', 10);
}

const common = {
  clearDBCDetails,
  removeCardCB,
  navigateToDCM,
  navigateToDCM_ContolConf,
  navigateToHomeFromDCM,
};
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace' {
  interface Common extends Published {}
}
