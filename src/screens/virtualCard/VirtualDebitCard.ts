import { termsPage } from '../../appconfig/bank/virtualCard.ts';
import { showPostalAddress } from '../../kit/postalAddress/postalAddress.ts';
import { showIf } from '../../runtime/page/visibility.ts';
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

interface Order {
  proceed(): Promise<void>;
}

/** The order that the customer is about to give. */
let road: Order = application;

export const proceed = (): Promise<void> => road.proceed();

/** What the menu offers. The app's search opens the screen straight at one of these. */
const services: Record<OpeningMode, { order?: Order; open(): void }> = {
  APPLY: { open: applyVirtualCardExist },
  VIEWVCARD_ICON: { open: () => fetchVirtualCardExist('VIEWVCARD_ICON') },
  PINVCARD_ICON: { order: newPin, open: () => fetchVirtualCardExist('PINVCARD_ICON') },
  CONVERTVCARD_ICON: { order: conversion, open: () => fetchVirtualCardExist('CONVERTVCARD_ICON') },
  DISPATCH: { open: dispatchDetailsExist },
};

export function vdcListClick(service: OpeningMode): void {
  const { order = application, open } = services[service];
  // Whatever he had begun before.
  road = order;
  showIf(order === conversion, 'numberToConvert');
  if (order === conversion) void showPostalAddress();
  open();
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
  const mode: OpeningMode | undefined = Qzr.VirtualDBDetails?.scr;
  // Once: the way back leads to the menu.
  Qzr.VirtualDBDetails = {};
  if (mode && Object.hasOwn(services, mode)) vdcListClick(mode);
}
