import { askPhone, isForbidden } from '../../bridge/askPhone.ts';
import { watchScreen } from '../../runtime/loader/watch.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { setText } from '../../runtime/page/text.ts';
import { showIf } from '../../runtime/page/visibility.ts';
import { busyWhile } from '../../shell/busy.ts';
import { isIOS } from '../../shell/device/device.ts';
import { browsePictures } from '../../shell/documents/pictures.ts';
import { ofPage, onLeaving } from '../../shell/navigation/leaving.ts';
import { finishPage } from '../../shell/navigation/way.ts';
import { tell } from '../../shell/question.ts';

interface Scan {
  /** Gets the text of a code, never an empty one. The camera is free by then. */
  read(text: string): void;
  /**
   * Leads the customer elsewhere if the camera can't be used, after they have read why. Unless given, they can still
   * choose a picture.
   */
  failed?(): void;
  /** Learns whether the camera or a picture worked, before the customer does. */
  report?(outcome: 'success' | 'failure'): void;
}

interface CodeScanner {
  /** Looks for a code with the camera until it finds one or the customer leaves the screen. */
  start(): void;
  /** Reads a code from a picture of the gallery. Without a picture, the camera goes on looking. */
  pick(): Promise<void>;
}

/** What the container reports about a code, or about a camera that it may not use. */
interface Sight {
  decodedData?: string;
  errorMessage?: string;
  errorCode?: string;
}

const unreadable = 'Please check your QR Code.';

let running: Scan | undefined;
/** Starts the camera of the open page again. */
const again = ofPage<() => void>();

/** Shows the frame for the camera, or why there is none. */
function showCamera(obstacle = ''): void {
  showIf(!obstacle, 'codeCamera');
  showIf(Boolean(obstacle), 'noCamera');
  setText('noCameraReason', obstacle);
}

/** Reads codes with the camera or from a picture. The screen decides what their text means. */
export function defineCodeScanner(scan: Scan): CodeScanner {
  function start(): void {
    running = scan;
    again.value = start;
    showCamera();
    finishPage(false);
    onLeaving(() => running && stop());
    fernlight.plugin.startBarcodeScan({
      successCallback: 'fernlight.app.barcodeSuccess',
      failureCallback: 'fernlight.app.barcodeFailure',
    });
  }

  async function pick(): Promise<void> {
    const hasLeft = watchScreen();
    stop();
    const filePath = await browsePictures();
    if (hasLeft()) return;
    if (!filePath) {
      start();
      return;
    }
    const place = isIOS() ? { imagePath: filePath } : { filePath };
    const { reply } = await busyWhile(askPhone('barcodeFromGallery', place));
    const text = 'decodedData' in reply && reply.decodedData;
    if (text) {
      read(scan, text);
      return;
    }
    scan.report?.('failure');
    await tell('PLQ-ERROR-001', unreadable);
    if (!hasLeft()) start();
  }

  return { start, pick };
}

/** Releases the camera, and ignores what it still reports. */
function stop(): void {
  running = undefined;
  void askPhone('stopBarcodeScan', {});
}

/** The container calls this whenever the camera sees something, and on some phones if it may not use the camera. */
function barcodeSuccess({ decodedData, errorMessage }: Sight = {}): void {
  const scan = running;
  if (!scan) return;
  if (errorMessage === 'Barcode access permission denied') {
    void end(scan, 'Kindly enable CAMERA permissions in settings and try again.', true);
    return;
  }
  scan.report?.('success');
  if (!decodedData) return;
  stop();
  read(scan, decodedData);
}

/** Going back must not lead to the camera, unless it looks for another code. */
function read(scan: Scan, text: string): void {
  finishPage();
  scan.read(text);
}

function barcodeFailure(refusal: Sight = {}): void {
  const scan = running;
  if (!scan) return;
  scan.report?.('failure');
  const isRefused = isForbidden(refusal);
  void end(scan, isRefused ? 'Please Enable Camera Permisson and check.' : unreadable, isRefused);
}

async function end({ failed }: Scan, reason: string, isRefused: boolean): Promise<void> {
  stop();
  if (failed) {
    await tell('PLQ-ERROR-001', reason);
    failed();
  } else {
    showCamera(
      isRefused
        ? "Please allow Mavro to use the camera in your phone's settings, or choose a picture of the code."
        : "The camera isn't available. You can choose a picture of the code instead.",
    );
  }
}

export const scanAgain = (): void => again.value?.();

publish(fernlight.app, { barcodeSuccess, barcodeFailure, scanAgain });
