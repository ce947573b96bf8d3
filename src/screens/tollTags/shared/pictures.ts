import { dropPicture, pickedPicture } from '../../../kit/pictureField/pictureField.ts';
import { showFault } from '../../../kit/rules/rules.ts';
import { bankNow } from '../../../runtime/formats/bankNow.ts';
import { fernlight, publish } from '../../../runtime/namespace.ts';
import type { PickedPicture } from '../../../shell/documents/pictures.ts';
import { sendToServer } from '../../../shell/documents/upload.ts';
import { ofPage } from '../../../shell/leaving.ts';
import { tell } from '../../../shell/question.ts';
import { tagCustomer } from './channel.ts';

/** A picture of a form: the prefix of its file name, and the messages if it is missing or couldn't be sent. */
interface Wanted {
  prefix: string;
  missing: string;
  notSent: string;
}

/** In the order in which they are asked for. */
export const vehiclePictures: Record<string, Wanted> = {
  rcBack: {
    prefix: 'rcBackBookImg',
    missing: 'Please upload RC back Book image.',
    notSent: 'Unable to upload RC Back Book Image.',
  },
  rcFront: {
    prefix: 'rcBookImg',
    missing: 'Please upload RC front Book image.',
    notSent: 'Unable to upload RC Book Image.',
  },
  vehiclePhoto: {
    prefix: 'vehicleImg',
    missing: 'Please upload Vehicle image.',
    notSent: 'Unable to upload Vehicle Image.',
  },
};

/** Identifies a vehicle in the names of its pictures. */
export const vehicleOf = (number: string): string =>
  `${number}_${tagCustomer({ byRecord: true }).QZRCUSTOMERID}`;

interface Rules {
  /** The vehicle or the customer that the pictures are about. Their names contain it. */
  subject(): string;
  /** Reports a step of the upload. */
  report?(step: 'uploadclick' | 'upload_suc' | 'upload_fail'): void;
}

export interface TagPictures {
  /** Also marks the pictures that the bank doesn't have. */
  areSent(): boolean;
  /** The bank's name for a picture. */
  nameOf(id: string): string;
  clear(): void;
}

/** Names of the pictures that have arrived. A picture that replaces one of them has to arrive first. */
const sent = new WeakMap<PickedPicture, string>();

const sendCurrent = ofPage<(id: string) => Promise<void>>();

/** Makes the `TagPicture`s of a page work. Call it at every opening. */
export function defineTagPictures(wanted: Record<string, Wanted>, { subject, report }: Rules): TagPictures {
  const ids = Object.keys(wanted);
  for (const id of ids) {
    document.getElementById(id)?.addEventListener('refused', () => {
      report?.('uploadclick');
      report?.('upload_fail');
    });
  }

  async function send(id: string): Promise<void> {
    const picture = pickedPicture(id);
    if (!picture) return;
    report?.('uploadclick');
    const isPicture = ['jpeg', 'jpg', 'png'].includes(picture.extension);
    const name = isPicture ? await upload(picture.filePath, `${wanted[id].prefix}_${subject()}`) : undefined;
    report?.(name ? 'upload_suc' : 'upload_fail');
    if (name) {
      sent.set(picture, name);
      return;
    }
    // The customer may have chosen another picture by then.
    if (pickedPicture(id) === picture) dropPicture(id);
    await tell('PLQ-ERROR-001', isPicture ? wanted[id].notSent : 'Please upload a valid image.');
  }

  function nameOf(id: string): string {
    const picture = pickedPicture(id);
    return (picture && sent.get(picture)) ?? '';
  }

  sendCurrent.value = send;
  return {
    areSent() {
      for (const id of ids) showFault(id, !nameOf(id) && wanted[id].missing);
      return ids.every(nameOf);
    },
    nameOf,
    clear: () => ids.forEach(dropPicture),
  };
}

/** Returns the bank's name for the picture, or undefined if it hasn't arrived. */
async function upload(filePath: string, title: string): Promise<string | undefined> {
  const now = bankNow();
  const day = [now.getFullYear(), now.getMonth() + 1, now.getDate()].join('-');
  const time = [now.getHours(), now.getMinutes(), now.getSeconds()].join(':');
  const fileName = `${title}_${day}_${time}.jpeg`;
  return (await sendToServer(filePath, fileName)) ? fileName : undefined;
}

publish(fernlight.app, { sendTagPicture: ({ id }: Element): void => void sendCurrent.value?.(id) });
