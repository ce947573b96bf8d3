import { openScreen } from '../../../shell/navigation/screens.ts';

/** Whether the customer resets a forgotten MPIN. If not, they are registering. */
export const isReset = (): boolean => Qzr.regn.isReset === true;

/** The step in which a card or password proves that the customer may set new PINs. */
export function newPinsStep(): object {
  if (!isReset()) return { reginfnxds: 'RXGNX2_VXY_DXT_IXB' };
  return Qzr.regn.custType === 'FMIG'
    ? { reginfnxds: 'RXT_VXY_DXT_IXB_MIG' }
    : { infnxds: 'RXT_VXY_DXT_IXB' };
}

/** Continues after the proof. */
export function openNewPins(): void {
  openScreen(isReset() ? 'SetPIN' : 'SetPassword');
}
