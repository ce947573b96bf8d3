import { retrieve, store } from '../../runtime/store.ts';
import { isScreen } from './screens.ts';

/**
 * Names in the store by which scripts of the container and of links read where a screen leads back to, or set it. The
 * app's own screens ask the way instead, except after an update of the customer's details.
 */
const names = {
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
} satisfies Record<string, ScreenId[]>;

type Name = keyof typeof names;
declare module '../../runtime/store.ts' {
  interface Stored extends Record<Name, string> {}
}

const nameOf = (screen: string) =>
  (Object.keys(names) as Name[]).find((name) => (names[name] as string[]).includes(screen));

/** Values that `tellOpener` wrote. Any other value is a wish, and wins. */
const written = new Map<Name, string>();

/** Where a script from outside wants a screen to lead back to. */
export function wishedOpener(screen: string): ScreenId | undefined {
  const name = nameOf(screen);
  const value = name && retrieve(name);
  return value && value !== written.get(name) && isScreen(value) ? value : undefined;
}

/** Tells outside scripts who has opened a screen. Nobody once the customer has left it. */
export function tellOpener(screen: string, opener = ''): void {
  const name = nameOf(screen);
  if (!name || (opener && wishedOpener(screen))) return;
  store(name, opener);
  written.set(name, opener);
}
