import { fileDocument } from '../../bank/kyc.ts';
import type { RequestOf } from '../../bank/service.ts';
import { askPhone } from '../../bridge/askPhone.ts';
import { bankNow } from '../../runtime/formats/bankNow.ts';
import { fernlight } from '../../runtime/namespace.ts';
import { busyWhile } from '../busy.ts';
import { callBank } from '../callBank.ts';
import { tell } from '../question.ts';

interface ProofPicture {
  /** Without extension. */
  fileName: string;
  filePath: string;
  docType?: string;
  /** The service request that it proves something for. */
  serviceName?: string;
}

/** A name that no other picture of the bank's documents has, without extension. */
export function uniqueFileName(serviceName: string, side: string): string | undefined {
  const { custId } = Qzr.custDetails;
  if (!custId) return undefined;
  const now = bankNow();
  const two = (part: number) => String(part).padStart(2, '0');
  const day = `${two(now.getDate())}${now.getMonth() + 1}${two(now.getFullYear() % 100)}`;
  const time = [now.getHours(), now.getMinutes(), now.getSeconds()].map(two).join('');
  return `${custId}${serviceName}${side}${day}${time}${now.getMilliseconds()}`;
}

/** Sends a picture to the bank's server, where its name must be unique. Returns whether it is there. */
export async function sendToServer(filePath: string, fileName: string): Promise<boolean> {
  const request = { filePath, fileName, fileOverride: 'Y', destination: 'UploadDocuments/' } as const;
  const { ok } = await busyWhile(askPhone('sendFileToServer', request));
  return ok;
}

/**
 * Sends a picture to the bank's documents. Returns the bank's name for it, or undefined once the customer knows why
 * it isn't there.
 */
export async function uploadPicture(picture: ProofPicture): Promise<{ data: string } | undefined> {
  const { plugin } = fernlight;
  const FileName = `${picture.fileName}.jpg`;
  if (!(await sendToServer(picture.filePath, FileName))) {
    await tell('QZR-LOGIN-TECH');
    return undefined;
  }
  const appReq: RequestOf<typeof fileDocument>['appReq'] = {
    ServiceReqName: picture.serviceName ?? '',
    DocType: picture.docType ?? '',
    FileName,
    IsServerUpload: 'Y',
    Ext: 'jpg',
    userId: plugin.userId(),
    OS: plugin.deviceType(),
    deviceId: plugin.deviceId(),
  };
  return (await callBank(fileDocument, { appReq }))?.appRes.Response;
}
