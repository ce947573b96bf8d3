import { fernlight, publish } from '../../runtime/namespace.ts';
import { type PickedPicture, type PictureOptions, pickPicture } from '../../shell/documents/pictures.ts';
import { ofPage } from '../../shell/navigation/leaving.ts';
import { showFault } from '../rules/rules.ts';

/** Without the path: the phone's file may hold another picture by now. */
export interface ShownPicture extends Omit<PickedPicture, 'filePath'> {
  /** What the bank knows it by, if it is sent before the form. */
  sent?: unknown;
}

/** By the field's element, so that a picture disappears with its page. */
const pictures = new WeakMap<Element, ShownPicture>();

export function pickedPicture(id: ElementId): ShownPicture | undefined {
  const field = document.getElementById(id);
  return field ? pictures.get(field) : undefined;
}

interface Upload<Sent> extends Pick<PictureOptions, 'refused'> {
  /** Whether the customer may choose a picture for this field now. If not, they know why. */
  mayChoose?(id: ElementId): boolean;
  /** Returns what the bank knows the picture by, or undefined once the customer knows why it didn't arrive. */
  send(id: ElementId, picture: PickedPicture): Promise<Sent | undefined>;
}

const upload = ofPage<Upload<unknown>>();

/**
 * Sends the pictures of a page as soon as they are chosen, and shows only those that arrive. The returned function names
 * a field's picture as the bank does. Call this at every opening.
 */
export function definePictureUpload<Sent>(rules: Upload<Sent>): (id: ElementId) => Sent | undefined {
  upload.value = rules;
  return (id) => pickedPicture(id)?.sent as Sent | undefined;
}

export async function choosePicture(
  id: ElementId,
  from: 'camera' | 'gallery',
  options: PictureOptions,
): Promise<void> {
  const { mayChoose, send, refused } = upload.value ?? {};
  if (mayChoose?.(id) === false) return;
  const picture = await pickPicture(from, { ...options, refused });
  if (!picture) return;
  const sent = await send?.(id, picture);
  if (sent || !send) showPicture(id, { content: picture.content, extension: picture.extension, sent });
}

export function dropPicture(id: ElementId): void {
  showPicture(id, undefined);
}

function showPicture(id: ElementId, picture: ShownPicture | undefined): void {
  const field = document.getElementById(id);
  if (!field) return;
  if (picture) pictures.set(field, picture);
  else pictures.delete(field);
  const [preview, remove] = field.children;
  const type = picture?.extension.replace('jpg', 'jpeg');
  if (picture) preview.setAttribute('src', `data:image/${type};base64,${picture.content}`);
  else preview.removeAttribute('src');
  for (const element of [preview, remove]) element.classList.toggle('dispnone', !picture);
  showFault(id);
}

publish(fernlight.app, { choosePicture, dropPicture });
