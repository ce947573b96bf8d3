import { askPhone } from '../../bridge/askPhone.ts';
import { isIOS } from '../../shell/device/device.ts';

/** Has the phone draw a code, and shows it. Returns the picture as Base64 text, or undefined if there is none. */
export async function showQrCode(id: ElementId, message: string): Promise<string | undefined> {
  const place = document.getElementById(id);
  const picture = await draw(message);
  if (picture && place) (place as HTMLImageElement).src = `data:image/jpeg;base64,${picture}`;
  return picture;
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
