import { fernlight, publish } from './namespace.ts';

interface DefinitionFile {
  id: string;
  path: string;
}

// XMLHttpRequest, because the container's web view reads the app's own files through it: there a
// file that was read has the status 0.
const readStatuses = [200, 0, 1100];
const errorPages = ['Resource does not exist', 'The requested resource is not available'];

function usableText(request: XMLHttpRequest): string | false {
  const text = request.responseText;
  if (!readStatuses.includes(request.status)) return false;
  return errorPages.some((page) => text.includes(page)) ? false : text;
}

/** Reads a file of the app synchronously. Returns its text, false if it is missing, or undefined if the read fails. */
function getFile(path: string): string | false | undefined {
  const request = new XMLHttpRequest();
  try {
    request.open('GET', path, false);
    request.send();
  } catch {
    return undefined;
  }
  return usableText(request);
}

/** Reads a file of the app in the background: its text, or null if it can't be read. */
export function readText(path: string): Promise<string | null> {
  return new Promise((resolve) => {
    const request = new XMLHttpRequest();
    request.open('GET', path);
    request.onload = () => resolve(usableText(request) || null);
    request.onerror = () => resolve(null);
    request.send();
  });
}

/** Reads one definition file in the background. A missing or broken file is a failure. */
async function loadFile(
  { id, path }: DefinitionFile,
  success: (id: string, text: string) => void,
  failure: () => void,
): Promise<void> {
  const text = (await readText(path)) ?? '';
  try {
    success(id, text);
  } catch {
    failure();
  }
}

const util = { getFile, loadFile };
publish(fernlight.util, util);
declare module './namespace.ts' {
  interface Util extends Published<typeof util> {}
}
