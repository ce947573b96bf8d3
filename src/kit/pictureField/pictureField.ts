import { findFunction } from '../../runtime/hooks.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { type PickedPicture, type PictureOptions, pickPicture } from '../../shell/documents/pictures.ts';
import { showFault } from '../rules/rules.ts';

/** By the field's element, so that a picture disappears with its page. */
const pictures = new WeakMap<Element, PickedPicture>();

export function pickedPicture(id: string): PickedPicture | undefined {
  const field = document.getElementById(id);
  return field ? pictures.get(field) : undefined;
}

async function choosePicture(
  id: string,
  from: 'camera' | 'gallery',
  options: PictureOptions,
  allowed?: string | null,
): Promise<void> {
  if (allowed && !findFunction(allowed)?.(id)) return;
  const refused = () => document.getElementById(id)?.dispatchEvent(new Event('refused'));
  const picture = await pickPicture(from, { ...options, refused });
  if (picture) keepPicture(id, picture);
}

/** Empties the field: the customer has changed their mind, or the bank couldn't take the picture. */
export function dropPicture(id: string): void {
  keepPicture(id, undefined);
}

function keepPicture(id: string, picture: PickedPicture | undefined): void {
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
  field.dispatchEvent(new Event('change', { bubbles: true }));
}

publish(fernlight.app, { choosePicture, dropPicture });
