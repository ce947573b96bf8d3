import { definePictureUpload, dropPicture } from '../../../kit/pictureField/pictureField.ts';
import { showFault } from '../../../kit/rules/rules.ts';
import { bankNow } from '../../../runtime/formats/bankNow.ts';
import { sendToServer } from '../../../shell/documents/upload.ts';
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
  /** Whether the customer may choose a picture for this field now. If not, they know why. */
  mayChoose?(id: ElementId): boolean;
  /** Reports a step of the upload. */
  report?(step: 'uploadclick' | 'upload_suc' | 'upload_fail'): void;
}

export interface TagPictures {
  /** Also marks the pictures that the bank doesn't have. */
  areSent(): boolean;
  /** The bank's name for a picture. */
  nameOf(id: ElementId): string;
  clear(): void;
}

/** Makes the `TagPicture`s of a page work. Call it at every opening. */
export function defineTagPictures(
  wanted: Record<ElementId, Wanted>,
  { subject, mayChoose, report }: Rules,
): TagPictures {
  const ids: ElementId[] = Object.keys(wanted);
  const sentName = definePictureUpload({
    mayChoose,
    refused() {
      report?.('uploadclick');
      report?.('upload_fail');
    },
    async send(id, { filePath, extension }) {
      report?.('uploadclick');
      const isPicture = ['jpeg', 'jpg', 'png'].includes(extension);
      const name = isPicture ? await upload(filePath, `${wanted[id].prefix}_${subject()}`) : undefined;
      report?.(name ? 'upload_suc' : 'upload_fail');
      if (!name) await tell('PLQ-ERROR-001', isPicture ? wanted[id].notSent : 'Please upload a valid image.');
      return name;
    },
  });
  const nameOf = (id: ElementId) => sentName(id) ?? '';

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
