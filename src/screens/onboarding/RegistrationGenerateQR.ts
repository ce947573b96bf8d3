import { askPhone } from '../../bridge/askPhone';
import { isIOS } from '../../shell/device';
import { watchScreen } from '../../shell/page';
import { backToDevices, giveUp, openActivationCode } from './activationCode';

export function RegistrationGenerateQR_Shown(): void {
  openActivationCode();
  void generateQRcode(Qzr.QRorPINData.QRCode);
}

/** The phone draws the picture. */
async function generateQRcode(code?: string): Promise<void> {
  const hasLeft = watchScreen();
  const picture = code && (await draw(code.replace(' ', '%20')));
  if (hasLeft()) return;
  if (picture) {
    (document.getElementById('activationQr') as HTMLImageElement).src = `data:image/jpeg;base64,${picture}`;
  } else {
    await giveUp();
  }
}

async function draw(message: string): Promise<string | undefined> {
  const { ok, reply } = isIOS()
    ? await askPhone('generateBarCode', {
        message,
        base64: '',
        destinationPath: '',
        fileName: '',
        inputString: message,
      })
    : await askPhone('barcodeGen', { message });
  return ok ? reply.encodedImage : undefined;
}

export const backPressed = backToDevices;
