import { fernlight, publish } from '../../runtime/namespace.ts';
import { reportTap } from '../../shell/analytics.ts';
import { asList, callBank } from '../../shell/callBank.ts';
import { tell } from '../../shell/question.ts';
import { type WalletCard, wallet } from './shared/records.ts';

/** The dashboard's entry: who has no wallet yet registers first. */
async function validatePZWallet(): Promise<void> {
  reportTap('pelzoa_wallet');
  const reply = await callBank('OnUsWalletAPI_Register', { action: 'validate' }, { paint: true });
  if (!reply) return;
  const { status, code, message, response } = reply;
  if (status !== 'success') await tell('PLQ-ERROR', message);
  else if (code === '1') fernlight.util.launchScreen('PZWallet_Register', 9);
  else if (code === '0') {
    wallet().cardList = asList<WalletCard>(response);
    if (wallet().cardList.length === 0) await tell('PLQ-INFORMATION', 'Beneficiary list not available');
    fernlight.util.launchScreen('PZWallet_Dashboard', 9);
  } else await tell('QZR-LOGIN-TECH');
}

const common = { validatePZWallet };
publish(fernlight.app.common, common);
type Published = typeof common;
declare module '../../runtime/namespace.ts' {
  interface Common extends Published {}
}
