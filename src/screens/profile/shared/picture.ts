import { sendPicture } from '../../../bank/profile.ts';
import { closeSheet } from '../../../kit/sheet/sheet.ts';
import { watchScreen } from '../../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import { pickPicture } from '../../../shell/documents/pictures.ts';
import { callBank } from '../../../shell/requests/callBank.ts';
import { changePicture } from '../../../shell/users/userStore.ts';
import { picture, pictureChoice } from './ids.ts';

export function paintPicture(): void {
  const image = document.getElementById(picture) as HTMLImageElement;
  if (Qzr.regn.usrImg) image.src = Qzr.regn.usrImg;
  else image.removeAttribute('src');
}

export async function changeProfilePicture(from: 'camera' | 'gallery'): Promise<void> {
  closeSheet(pictureChoice);
  const hasLeft = watchScreen();
  const picked = await pickPicture(from, { width: 160, height: 200, quality: 50 });
  if (!picked || hasLeft()) return;
  await keepPicture(`data:image/${picked.extension};base64,${picked.content}`, 'Failed to update user image');
}

export function removeUserImage(): Promise<void> {
  closeSheet(pictureChoice);
  return keepPicture('', 'Failed to delete user image');
}

/** Sends the picture to the bank first, then saves it on the phone. */
async function keepPicture(image: string, failed: string): Promise<void> {
  const hasLeft = watchScreen();
  // The phone must keep every picture that the bank has accepted, even if the customer has left the page.
  const reply = await callBank(sendPicture(failed), { profile: { image } }, { anywhere: true });
  if (!reply) return;
  Qzr.regn.usrImg = image;
  await changePicture(Qzr.custDetails.userId, image);
  if (!hasLeft()) fernlight.util.launchScreen(fernlight.data.scrid, 0);
}

publish(fernlight.app, { changeProfilePicture, removeUserImage });
