/*
 * Pictures of promotions stay on the phone, by their addresses, so that a screen shows them without the
 * network. A picture that changes comes with a new address.
 */
import type { Promotion } from '../../bank/promotions.ts';

export type PictureMember = 'image' | 'imageUrl';

/** On some iPhones a store never answers after the start. Nobody waits for pictures that long. */
const patience = 1500;

function answerOf<Result>(request: IDBRequest<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    setTimeout(() => reject(new Error('The store of pictures is silent.')), patience);
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

async function inStore<Result>(
  mode: IDBTransactionMode,
  work: (images: IDBObjectStore) => Promise<Result>,
): Promise<Result> {
  const opening = indexedDB.open('imageCacheDB', 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore('images', { keyPath: 'url' });
  const database = await answerOf(opening);
  try {
    return await work(database.transaction('images', mode).objectStore('images'));
  } finally {
    database.close();
  }
}

/** Replaces addresses with the pictures that the phone has, and says which are missing. */
export async function withKeptPictures(
  promotions: Promotion[],
  field: PictureMember,
): Promise<{ shown: Promotion[]; missing: Promotion[] }> {
  const kept = await inStore('readonly', (images) =>
    Promise.all(promotions.map((one) => answerOf(images.get(one[field]!)).catch(() => undefined))),
  );
  const pictures = await Promise.all(kept.map((record) => record?.blob && inline(record.blob)));
  const plain = promotions.map(({ [field]: address, promoId }) => ({
    [field]: address,
    ...(field === 'imageUrl' && promoId && { promoId }),
  }));
  return {
    shown: plain.map((one, index) => (pictures[index] ? { ...one, [field]: pictures[index] } : one)),
    missing: plain.filter((_, index) => !pictures[index]),
  };
}

async function inline(picture: Blob): Promise<string | undefined> {
  const reader = new FileReader();
  return new Promise((resolve) => {
    reader.onload = () => resolve(convertToJPG(String(reader.result)));
    reader.onerror = () => resolve(undefined);
    reader.readAsDataURL(picture);
  });
}

/** Older containers know JPEG pictures only by this name. */
function convertToJPG(address: string): string {
  return address.replace(/^data:image\/jpeg/, 'data:image/jpg');
}

/** Fetches pictures and keeps them. One that can't be loaded is fetched again the next time that it is missing. */
export async function keepPictures(promotions: Promotion[], field: PictureMember): Promise<void> {
  await Promise.all(
    promotions.map(async ({ [field]: url }) => {
      try {
        const answer = await fetch(url!);
        const blob = await answer.blob();
        // A hotspot's own page must not replace a picture for good.
        if (answer.status !== 200 || !blob.type.startsWith('image/')) throw new Error(`No picture at ${url}`);
        await inStore('readwrite', (images) => answerOf(images.put({ url, blob })));
      } catch (error) {
        console.warn('Caching error:', error);
      }
    }),
  );
}
