import { fileDocument } from '../../bank/kyc.ts';
import type { RequestOf } from '../../bank/service.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { busyWhile } from '../busy.ts';
import { tell } from '../question.ts';
import { callBank } from '../requests/callBank.ts';

interface ProofPicture {
  filePath: string;
  docType: string;
  /** The service request that it proves something for. */
  serviceName: string;
  /** Of the document, by the bank's name for it. */
  side: string;
}

/** A picture among the bank's documents. */
interface FiledPicture {
  id: string;
  name: string;
}

/** A name that no other picture of the bank's documents has. */
function uniqueFileName(serviceName: string, side: string): string {
  const now = bankNow();
  const two = (part: number) => String(part).padStart(2, '0');
  const day = `${two(now.getDate())}${now.getMonth() + 1}${two(now.getFullYear() % 100)}`;
  const time = [now.getHours(), now.getMinutes(), now.getSeconds()].map(two).join('');
  return `${Qzr.custDetails.custId}${serviceName}${side}${day}${time}${now.getMilliseconds()}.jpg`;
}

/** Sends a picture to the bank's server, where its name must be unique. Returns whether it is there. */
export async function sendToServer(filePath: string, fileName: string): Promise<boolean> {
  const request = { filePath, fileName, fileOverride: 'Y', destination: 'UploadDocuments/' } as const;
  const { ok } = await busyWhile(askPhone('sendFileToServer', request));
  return ok;
}

/** Sends a picture to the bank's documents. Returns undefined once the customer knows why it isn't there. */
export async function uploadPicture(picture: ProofPicture): Promise<FiledPicture | undefined> {
  const { filePath, docType, serviceName, side } = picture;
  const { plugin } = fernlight;
  const name = uniqueFileName(serviceName, side);
  if (!Qzr.custDetails.custId || !(await sendToServer(filePath, name))) {
    await tell('QZR-LOGIN-TECH');
    return undefined;
  }
  const appReq: RequestOf<typeof fileDocument>['appReq'] = {
    ServiceReqName: serviceName,
    DocType: docType,
    FileName: name,
    IsServerUpload: 'Y',
    Ext: 'jpg',
    userId: plugin.userId(),
    OS: plugin.deviceType(),
    deviceId: plugin.deviceId(),
  };
  const reply = await callBank(fileDocument, { appReq });
  return reply && { id: reply.appRes.Response.data, name };
}
