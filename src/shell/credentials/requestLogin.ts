import type { UserId } from '../../bank/ids.ts';
import type { Notice } from '../../bank/service.ts';
import { type LoginOutcome, readLogin } from '../../bank/session.ts';
import type { SimCard } from '../../bridge/services.ts';
import { holdPage } from '../../runtime/loader/busy.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { sendLogin } from '../../runtime/server/session.ts';
import { isIOS } from '../device/device.ts';
import { listSims, simFault } from '../device/sims.ts';
import { needsSim } from '../users/userStore.ts';

/** How a customer proves who they are. For a finger or a face, the phone asks them and adds the PIN that it keeps. */
export type LoginProof = { pin: string } | { recording: string } | 'biometrics';

let underway = 0;

/** The phone's SIMs, which the header of the login names. */
let shownSims: SimCard[] = [];

export const isLoggingIn = (): boolean => underway > 0;

/**
 * Asks the bank to log a user in: every login comes through here. Never resolves if another login has followed. Returns
 * undefined if the phone refuses to ask, and the customer has read why.
 */
export async function requestLogin(userId: UserId, proof: LoginProof): Promise<LoginOutcome | undefined> {
  const release = holdPage();
  underway += 1;
  const ended = () => {
    underway -= 1;
    release();
  };
  const obstacle = await checkSims(userId);
  if (obstacle) {
    ended();
    return { is: 'failed', notice: obstacle };
  }
  const isBiometric = proof === 'biometrics';
  return new Promise((resolve) => {
    sendLogin(
      { userId, isBiometric, ...(typeof proof === 'object' && proof) },
      { answered: (answer) => resolve(readLogin(answer)), unsent: () => resolve(undefined), ended },
    );
  });
}

/**
 * Users who were registered with the SIM of this phone show the bank which SIMs are in it now, and the bank judges them.
 * Keeps them for the login's header. Returns the reason if the login can't go on.
 */
async function checkSims(userId: UserId): Promise<Notice | undefined> {
  shownSims = [];
  const settings = inAppUpgrade.AppDetailsRes;
  if (isIOS() || settings?.ANDROIDSUBSCRIPTIONIDCHECKFLAG === 'N') return undefined;
  const isNeeded = await needsSim(userId);
  if (isNeeded === undefined) return ['QZR-LOGIN-TECH'];
  if (!isNeeded) return undefined;

  const { sims, refusal } = await listSims();
  shownSims = sims;
  if (sims.length > 0) return undefined;
  return ['PLQ-INFO-001', refusal ?? (settings?.SIMNOTFOUNDALERT || simFault)];
}

/** The SIMs for a request's header. Only a login names them. */
export function simsOfLogin(header: { interfaceId?: string }): string {
  if (header.interfaceId !== 'fernlightReLoginRequest') return '';
  return shownSims.map(({ subscriptionId }) => subscriptionId).join(',');
}

publish(fernlight.app.common, { getSubscriptionIdStr: simsOfLogin });
