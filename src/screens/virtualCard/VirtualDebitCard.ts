import { termsPage } from '../../appconfig/bank/virtualCard.ts';
import { show } from '../../runtime/page/visibility.ts';
import { store } from '../../runtime/store.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { application, applyVirtualCardExist } from './apply.ts';
import { fetchVirtualCardExist } from './cards.ts';
import { conversion } from './convert.ts';
import { dispatchDetailsExist, selectDispNumber, submitDispNumber } from './dispatch.ts';
import type { OpeningMode } from './entries.ts';
import { createVDPIN, newPin } from './pin.ts';
import { secretsToggle } from './secrets.ts';
import { backHome, views } from './views.ts';

export { backHome, createVDPIN, selectDispNumber, submitDispNumber };
export const backPressed = views.back;

/** The order that the customer is about to give. */
let road: { proceed(): Promise<void> } = application;

export const proceed = (): Promise<void> => road.proceed();

/** What the menu offers. The app's search opens the screen straight at one of these. */
const services: Record<OpeningMode, () => void> = {
  APPLY: applyVirtualCardExist,
  VIEWVCARD_ICON: () => fetchVirtualCardExist('VIEWVCARD_ICON'),
  PINVCARD_ICON() {
    road = newPin;
    fetchVirtualCardExist('PINVCARD_ICON');
  },
  CONVERTVCARD_ICON() {
    road = conversion;
    show('numberToConvert');
    fetchVirtualCardExist('CONVERTVCARD_ICON');
  },
  DISPATCH: dispatchDetailsExist,
};

export function vdcListClick(service: OpeningMode): void {
  services[service]();
}

const isNewCard = () => views.front() === 'result' && road === application;

export const toggleSecrets = secretsToggle(
  views,
  () => {
    const front = views.front();
    if (front === 'cards') return ['launchviewUnMaskNumberAuth', 'ViewUnMaskNumberCB'];
    if (front === 'confirm') return ['launchconvertUnMaskNumberAuth', 'ConvertUnMaskNumberCB'];
    return isNewCard()
      ? ['launchUnMaskNumberAuth', 'unMaskNumberCB']
      : ['launchUnMaskNumberConvAuth', 'UnMaskNumberConvCB'];
  },
  () => isNewCard() && backHome(),
);

export function VATMtermsandcondi(): void {
  showBankPage(termsPage, 'Terms & Conditions');
}

export function VirtualDebitCard_Shown(): void {
  store('QZR-AUTH-SCR-BACK', 'VirtualDebitCard');
  const mode: OpeningMode | undefined = Qzr.VirtualDBDetails?.scr;
  // Once: the way back leads to the menu.
  Qzr.VirtualDBDetails = {};
  if (mode && Object.hasOwn(services, mode)) services[mode]();
}
