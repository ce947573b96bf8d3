import { askPhone, isForbidden } from '../../bridge/askPhone.ts';
import type { Refusal } from '../../bridge/services.ts';
import { busyWhile } from '../busy.ts';
import { isIOS } from '../device/device.ts';
import { tell } from '../question.ts';

interface Limit {
  kilobytes: number;
  /** Why a larger picture is refused. */
  text: string;
}

export interface PictureOptions {
  limit?: Limit;
  /** Pixels that a picture of the camera is made to fit. */
  width?: number;
  height?: number;
  /** Per cent of its quality that a picture of the camera keeps. */
  quality?: number;
  /** Runs if the chosen picture is too large, or can't be read. */
  refused?(): void;
}

/** The phone compresses what its camera takes, which may still be more than a megabyte. */
const usualLimits = {
  camera: { kilobytes: Number.POSITIVE_INFINITY, text: '' },
  gallery: { kilobytes: 1024, text: 'Image size should be less than 1 MB.' },
};

export interface PickedPicture {
  /** Base64 text. */
  content: string;
  /** The phone may keep the next picture under the same path. */
  filePath: string;
  /** Without the dot, in small letters. */
  extension: string;
}

/**
 * Lets the customer take a picture, or choose one on the phone. Returns undefined if there is none that can be used.
 */
export async function pickPicture(
  from: 'camera' | 'gallery' = 'gallery',
  options: PictureOptions = {},
): Promise<PickedPicture | undefined> {
  const filePath = await (from === 'camera' ? takePicture : browsePictures)(options);
  if (!filePath) return undefined;
  const picture = await busyWhile(readPicture(filePath, options.limit ?? usualLimits[from]));
  if (picture && 'content' in picture) return picture;
  options.refused?.();
  if (!picture) return undefined;
  if ('refusal' in picture) return sayUnreadable(picture.refusal);
  await tell('PLQ-ERROR-001', picture.fault);
  return undefined;
}

/** Lets the customer choose a picture of any size, without reading it. Returns its path on the phone. */
export async function browsePictures(): Promise<string | undefined> {
  const { ok, reply } = await askPhone('filebrowser', {
    filter: '.jpg,.png,.jpeg,.bmp',
    fileName: 'profPic',
    fileCategory: 'PHOTO',
    location: '',
    openFile: 'N',
  });
  return ok ? reply.filePath : sayUnreadable(reply);
}

async function takePicture({ width, height, quality = 80 }: PictureOptions): Promise<string | undefined> {
  const { ok, reply } = await askPhone('camera', {
    zoom: '20',
    crop: 'Y',
    flash: 'N',
    // An iPhone only keeps a file of the picture if it is told to.
    action: isIOS() ? 'save' : 'base64',
    fileName: 'profPic',
    compressionLevel: quality,
    htmlId: '',
    fileOverwrite: 'Y',
    openNativeCamera: 'Y',
    sourceType: 'Camera',
    ...(width && { targetWidth: String(width) }),
    ...(height && { targetHeight: String(height) }),
  });
  if (ok) return reply.path;
  if (isIOS() && isForbidden(reply)) await tell('PLQ-ERROR-001', 'Please Enable Camera Permisson and check.');
  return undefined;
}

type Read = PickedPicture | { refusal: Refusal } | { fault: string } | undefined;

/** The size comes first: a large picture is never read into the page. */
async function readPicture(filePath: string, { kilobytes, text }: Limit): Promise<Read> {
  const size = await askPhone('getfileSize', { filePath });
  if (!size.ok) return { refusal: size.reply };
  if (Number(size.reply.fileSize) > kilobytes) return { fault: text };
  const { ok, reply } = await askPhone('fileToBase64', { filePath });
  if (!ok) return undefined;
  // An iPhone puts quotes around it, and writes its line breaks as "\n".
  const content = reply.baseString.replace(/\\[nr]|["\s]/g, '');
  if (!(await isPicture(content))) return { fault: 'This picture is damaged. Please choose another one.' };
  return { content, filePath, extension: filePath.split('.').at(-1)!.toLowerCase() };
}

/** The bank would get an empty or damaged file as a proof. */
function isPicture(content: string): Promise<boolean> {
  const image = new Image();
  image.src = `data:image/jpeg;base64,${content}`;
  return image.decode().then(
    () => true,
    () => false,
  );
}

/** Android also reports an error if the customer has only gone back. */
async function sayUnreadable({ errorMessage }: Refusal): Promise<undefined> {
  const isCancelled = !errorMessage || errorMessage === 'Operation Cancelled.';
  if (isIOS() || !isCancelled) await tell('PLQ-ERROR-001', 'Unable to locate your file location.');
  return undefined;
}
