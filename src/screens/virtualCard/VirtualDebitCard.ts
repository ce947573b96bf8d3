import { termsPage } from '../../appconfig/bank/virtualCard.ts';
import { focusPin } from '../../kit/pinBoxes/pinBoxes.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { showBankPage } from '../../shell/partners/webPages.ts';
import { application, openCardApplication } from './apply.ts';
import { openVirtualCards } from './cards.ts';
import { conversion } from './convert.ts';
import { openDispatch, selectDispNumber, submitDispNumber } from './dispatch.ts';
import { createVDPIN, newPin } from './pin.ts';
import { secretsToggle } from './secrets.ts';
import { type OpeningMode, virtualCards } from './shared/screens.ts';
import { backHome, views } from './views.ts';

export { backHome, createVDPIN, selectDispNumber, submitDispNumber };
export const backPressed = views.back;

interface Order {
  proceed(): Promise<void>;
}

/** The order that the customer has begun. */
let flow: Order = application;

export const proceed = (): Promise<void> => flow.proceed();

/** What the menu offers. The app's search can open the screen directly at one of these. */
const services: Record<OpeningMode, { order?: Order; open(): Promise<void> }> = {
  APPLY: { open: openCardApplication },
  VIEWVCARD_ICON: { open: () => openVirtualCards('VIEWVCARD_ICON') },
  PINVCARD_ICON: { order: newPin, open: () => openVirtualCards('PINVCARD_ICON') },
  CONVERTVCARD_ICON: { order: conversion, open: () => openVirtualCards('CONVERTVCARD_ICON') },
  DISPATCH: { open: openDispatch },
};

export async function vdcListClick(service: OpeningMode): Promise<void> {
  const { order = application, open } = services[service];
  // It replaces any order that was begun before.
  flow = order;
  showIf(order === conversion, 'numberToConvert');
  await open();
}

const isNewCard = () => views.front() === 'result' && flow === application;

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

/** Leads on to the second row of the new PIN. */
export const repeatPin = (): void => focusPin('Repin');

export function VATMtermsandcondi(): void {
  showBankPage(termsPage, 'Terms & Conditions');
}

export async function VirtualDebitCard_Shown(): Promise<void> {
  const scr = virtualCards.given()?.scr;
  // Only once: the way back leads to the menu.
  virtualCards.keep({});
  if (scr && Object.hasOwn(services, scr)) await vdcListClick(scr);
}
