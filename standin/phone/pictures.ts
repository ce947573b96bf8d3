/*
 * Supplies the app with pictures and codes, using a file chooser in place of the camera. A chosen
 * picture is kept through saveFile as Base64 without its data URL prefix, and readCode takes such
 * a file by its path. Drawing and reading codes load their libraries on first use. Live scanning
 * decodes nothing: openScanner remembers the request, and showCode answers it with a given text
 * until closeScanner forgets it.
 */
import { answers, callApp, later, listener, type Request } from './answer.ts';
import { pathOf, readFile, saveFile, sizeOf } from './files.ts';
import { deviceType } from './settings.ts';
import { state } from './state.ts';

const jpegStart = 'data:image/jpeg;base64,';

/** One input for all choices: a browser may discard an unused one together with the chosen file. */
const chooser = document.createElement('input');
chooser.type = 'file';
chooser.accept = 'image/*';

/** Lets the person at the desk choose a picture. */
function pickPicture(fromCamera: boolean): Promise<File> {
  // Without the reset, choosing the same file twice in a row would fire no change event, and the
  // second promise would stay pending.
  chooser.value = '';
  if (fromCamera) chooser.capture = 'environment';
  else chooser.removeAttribute('capture');
  // The handlers are assigned rather than added, so a new pick replaces those of the previous one
  // and a choice settles only the latest promise.
  return new Promise((resolve, reject) => {
    chooser.onchange = () => resolve((chooser.files as FileList)[0]);
    chooser.oncancel = () => reject(new Error('Operation Cancelled.'));
    chooser.click();
  });
}

/** Draws a picture no larger than wanted. */
async function draw(picture: Blob, maxWidth = Infinity, maxHeight = Infinity): Promise<HTMLCanvasElement> {
  const bitmap = await createImageBitmap(picture);
  // The 1 keeps small pictures from being enlarged, and one scale for both sides keeps the
  // proportions. A 4000 × 3000 picture limited to 1280 × 1280 gets min(1, 0.32, 0.43) = 0.32 and
  // becomes 1280 × 960.
  const scale = Math.min(1, maxWidth / bitmap.width, maxHeight / bitmap.height);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(bitmap.width * scale);
  canvas.height = Math.round(bitmap.height * scale);
  canvas.getContext('2d')?.drawImage(bitmap, 0, 0, canvas.width, canvas.height);
  return canvas;
}

/**
 * Quality counts from 0 to 100 here, but the canvas wants 0 to 1, so 80 becomes 0.8. Cutting off
 * the prefix leaves the bare Base64 text that saveFile expects.
 */
const toJpeg = (canvas: HTMLCanvasElement, quality = 80) =>
  canvas.toDataURL('image/jpeg', quality / 100).slice(jpegStart.length);

async function takePicture(request: Request): Promise<{ path: string; encodedImage: string }> {
  const { sourceType = '', action, htmlId, fileName = 'picture' } = request;
  const picture = await pickPicture(/camera/i.test(sourceType));
  // A missing, zero or unreadable size turns into undefined, so that draw falls back to its
  // default of no limit. The compression level below works the same way and falls back to 80.
  const canvas = await draw(
    picture,
    Number(request.targetWidth) || undefined,
    Number(request.targetHeight) || undefined,
  );
  const encodedImage = toJpeg(canvas, Number(request.compressionLevel) || undefined);
  if (action === 'srcBase64' || action === 'srcUrl') {
    callApp('fernlight.plugin.showBase64Image', htmlId, encodedImage);
  }
  return { path: saveFile(pathOf('pictures', `${fileName}.jpg`), encodedImage), encodedImage };
}

async function browse(): Promise<{ filePath: string; fileSize: number }> {
  const picture = await pickPicture(false);
  // Characters other than ASCII letters, digits, underscores and dots become underscores: "my
  // photo-1.png" is kept as "my_photo_1.png". Names that differ only in such characters share a
  // path, and the later file replaces the earlier one.
  const filePath = pathOf('pictures', picture.name.replace(/[^\w.]/g, '_'));
  saveFile(filePath, await base64Of(picture));
  return { filePath, fileSize: sizeOf(filePath) };
}

function base64Of(file: Blob): Promise<string> {
  const reader = new FileReader();
  return new Promise((resolve, reject) => {
    // The result is a data URL, and its only comma before the content ends the prefix:
    // "data:image/png;base64,AAAA" gives "AAAA".
    reader.onload = () => resolve(String(reader.result).split(',')[1]);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}

async function drawCode({ message }: Request): Promise<{ encodedImage: string }> {
  state.codes.push(message);
  const { encode } = await import('uqr');
  const { data, size } = encode(message, { border: 4 });
  const dot = 8;
  const canvas = document.createElement('canvas');
  // The size already includes the border of 4 modules on each side. A code of 21 modules is 29
  // wide with it, which makes 232 pixels at 8 per module.
  canvas.width = canvas.height = size * dot;
  const pen = canvas.getContext('2d') as CanvasRenderingContext2D;
  for (const [y, row] of data.entries()) {
    for (const [x, isDark] of row.entries()) {
      pen.fillStyle = isDark ? '#000' : '#fff';
      pen.fillRect(x * dot, y * dot, dot, dot);
    }
  }
  return { encodedImage: toJpeg(canvas) };
}

async function readCode({ filePath, imagePath }: Request): Promise<{ decodedData: string }> {
  const picture = await fetch(`data:image/*;base64,${readFile(filePath || imagePath)}`);
  const canvas = await draw(await picture.blob(), 1280, 1280);
  const { width, height } = canvas;
  const pixels = canvas.getContext('2d')?.getImageData(0, 0, width, height).data as Uint8ClampedArray;
  const { default: jsQR } = await import('jsqr');
  const code = jsQR(pixels, width, height);
  if (!code) throw new Error('No code found');
  return { decodedData: code.data };
}

let scanner: Request | undefined;

function openScanner(request: Request): void {
  if (state.cameraAccess) {
    scanner = request;
    state.isScanning = true;
  } else if (deviceType === 'IOS') {
    later(() => callApp(request.failureCallback, { errorMessage: 'Permissions Denied.' }));
  } else {
    // Android containers report this as a success.
    later(() => callApp(request.successCallback, { errorMessage: 'Barcode access permission denied' }));
  }
}

function closeScanner(): void {
  scanner = undefined;
  state.isScanning = false;
}

/** Holds a code before the camera while the scanner runs. */
export function showCode(text: string): void {
  callApp(scanner?.successCallback, { decodedData: text });
}

export const pictureMembers = {
  startCameraUsingApi: answers<'camera'>(takePicture),
  browserPlugin: answers<'filebrowser'>(browse),
  barcodeGen: answers<'barcodeGen'>(drawCode),
  generateBarCode: answers<'generateBarCode'>(drawCode),
  barcodeScanFromGallery: answers<'barcodeFromGallery'>(readCode),
  // Any mode other than START closes the scanner.
  barcodeScanner: (mode: string, text: string) =>
    listener(mode === 'START' ? openScanner : closeScanner)(text),
};
