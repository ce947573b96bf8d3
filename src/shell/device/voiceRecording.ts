import { askPhone } from '../../bridge/askPhone.ts';
import { uniqueNumber } from '../requests/identifiers.ts';
import { isIOS } from './device.ts';

/*
 * The customer's voice, recorded for the bank to compare. Android containers record under a name of their own
 * and name the recording when it is saved; the saved file is in another member of their answer, too.
 */

const ask = (action: 'record' | 'save' | 'delete', fileName: string) =>
  askPhone('audio', {
    action: isIOS() ? action : `WAV_${action.toUpperCase()}`,
    fileName,
    location: 'default',
    base64: 'N',
  });

export const recordingId = (customerId: string): string => uniqueNumber(`2222${customerId}`, '');

/** Returns whether the phone is listening. */
export async function startRecording(id: string): Promise<boolean> {
  const { ok } = await ask('record', isIOS() ? id : 'recordtest');
  return ok;
}

/** Ends a recording and returns its path. */
export async function saveRecording(id: string): Promise<string | undefined> {
  const { ok, reply } = await ask('save', id);
  if (!ok) return undefined;
  return isIOS() ? reply.filePath : reply.fileName;
}

export async function deleteRecording(path: string): Promise<void> {
  await ask('delete', path);
}

/**
 * Sends a recording to the bank's documents. Returns whether it has arrived. An Android container names it itself
 * unless it is told to use the recording's name.
 */
export async function sendRecording(path: string, id: string, isNamed = isIOS()): Promise<boolean> {
  const request = { destination: 'UploadDocuments/', filePath: path, Override: 'Y' };
  const { ok } = await askPhone(
    'sendFileToServer',
    { ...request, ...(isNamed && { fileName: `${id}.wav` }) },
    // The recording is deleted afterwards, even if the customer has moved on.
    { anywhere: true },
  );
  return ok;
}
