import { retrieve, store } from '../runtime/store.ts';

/**
 * Names of the store under which scripts of the container and of links find where a screen leads back to, or say it. The
 * app's own screens need none of them: they ask the way.
 */
const names: Record<string, string[]> = {
  ALERTBACK: ['AlertRegistration', 'AlertDeRegistration'],
  CCBACK: ['DebitCardMenu'],
  CHEQUEBACK: ['ChequeBookServices'],
  DEMATBACK: ['DematMenu'],
  DEPOSITBACK: ['OpenFD', 'OpenRD', 'TwinHarvest', 'RD_FlexTopup', 'FD_Redemption', 'RD_Redemption'],
  HOMEBRANCHBACK: ['HomeBranchDetails'],
  INSTANTBILLPAY: ['InstantBillPayment'],
  LOANACCDTLBACK: ['LoanStatement'],
  NOTIFIBACK: ['Notification'],
  PERSONALIZEBACK: ['NewPersonalize'],
  PROFILEBACK: ['ChangeDisplayName'],
  SIBACK: ['StandingInstruction_Maintenence'],
  TRANSFERBACK: [
    'TransferOwnAcc',
    'TransferWithin',
    'TransferOtherAcc',
    'TransferImpsMmid',
    'TransferHistory',
  ],
  TRANSFERBACK2: ['TransferMenu'],
  TRANSFERIMPSBACK: ['TransferIMPS', 'MMIDGenerate', 'MMIDView', 'MMIDCancel'],
  ZERINBACK: ['ZerinRewards'],
  favbackscr: ['Favourites'],
  viewbenefback: ['ViewBeneficiary'],
};

const nameOf = (screen: string) => Object.keys(names).find((name) => names[name].includes(screen));

/** What stands there by the app's own hand; anything else is somebody's wish. */
const written = new Map<string, string>();

/** Where somebody else wants a screen to lead back to. */
export function wishedOpener(screen: string): string | undefined {
  const name = nameOf(screen);
  const value = name && retrieve(name);
  return value && value !== written.get(name) ? value : undefined;
}

/** Tells the others who has opened a screen; nobody once it is left. */
export function tellOpener(screen: string, opener = ''): void {
  const name = nameOf(screen);
  if (!name || (opener && wishedOpener(screen))) return;
  store(name, opener);
  written.set(name, opener);
}
