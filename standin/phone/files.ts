import { answers, type Request, service } from './answer.ts';
import { showNotification } from './notification.ts';
import { deviceType } from './settings.ts';
import { state } from './state.ts';

/** The app's own files, by path. They last as long as the page. */
const files = new Map<string, string>();

const home = '/storage/mavro';
export const pathOf = (...parts: string[]) => [home, ...parts].join('/');

/** Keeps a file, whose content is Base64 text, and returns its path. */
export function saveFile(path: string, base64: string): string {
  files.set(path, base64);
  return path;
}

export function readFile(path: string): string {
  const content = files.get(path);
  if (content === undefined) throw new Error('File not found');
  return content;
}

export function deleteFile(path: string): void {
  files.delete(path);
}

/** In kilobytes, with two decimals. */
export const sizeOf = (path: string): number => Math.round((readFile(path).length * 75) / 1024) / 100;

/** Hands a file to the person at the desk. */
function download(path: string): void {
  const link = document.createElement('a');
  link.href = `data:application/octet-stream;base64,${readFile(path)}`;
  link.download = path.slice(path.lastIndexOf('/') + 1);
  link.click();
}

const encode = (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text)));
const decode = (base64: string) =>
  new TextDecoder().decode(Uint8Array.from(atob(base64), (character) => character.charCodeAt(0)));

/** A picture that comes with the request, or one of the app's files. */
export function saveToPhotos({ pathToSave, base64, encodedImage, fileName = 'picture' }: Request): void {
  const name = pathToSave ? pathToSave.slice(pathToSave.lastIndexOf('/') + 1) : `${fileName}.jpg`;
  download(saveFile(pathOf('photos', name), pathToSave ? readFile(pathToSave) : (base64 ?? encodedImage)));
}

export const fileMembers = {
  saveBase64ToPdf: answers<'saveBase64ToPdf'>(({ base64, extension, fileName, filePath }) => ({
    filePath: saveFile(pathOf(filePath, `${fileName}.${extension}`), base64),
  })),
  fileOpen: answers<'openFile'>(({ directory, fileName, filePath }) => {
    download(deviceType === 'IOS' && filePath ? filePath : pathOf(directory, fileName));
    showNotification('Opened', fileName);
    return {};
  }),
  fileToBase64: answers<'fileToBase64'>(({ filePath }) => {
    const content = readFile(filePath);
    // iOS containers write it quoted and in lines.
    const lines = () => JSON.stringify(content.replace(/.{76}/g, '$&\r\n'));
    return { baseString: deviceType === 'IOS' ? lines() : content };
  }),
  getfileSize: answers<'getfileSize'>(({ filePath }) => ({ fileSize: sizeOf(filePath) })),
  fileCreate: service(({ filePath, fileName, fileContent }) => ({
    filePath: saveFile(pathOf(filePath, fileName), encode(fileContent)),
  })),
  fileContent: service(({ filePath, fileName }) => ({
    fileContent: decode(readFile(pathOf(filePath, fileName))),
  })),
  fileDelete: service(({ filePath, fileName }) => {
    deleteFile(pathOf(filePath, fileName));
  }),
  uploadToServer: service(({ fieldID, fileName }) => {
    if (state.flightMode) throw new Error('No connection');
    state.uploaded[fileName] = readFile(fieldID);
  }),
};
