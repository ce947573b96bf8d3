import { showMessageBox } from './messageBox.ts';

let isSaid = false;

/**
 * Says that the app could not start and offers another try. The texts are built in: what failed may be
 * the very file that holds the others.
 */
export function showStartFailure(tryAgain: () => void): void {
  // Several files can fail together: one message and one more try are enough.
  if (isSaid) return;
  isSaid = true;
  showMessageBox({
    kind: 'alert',
    title: 'Mavro could not start',
    message: 'A part of the app could not be read.\nऐप का एक भाग पढ़ा नहीं जा सका।',
    ok: 'Try again',
    answered: () => {
      isSaid = false;
      tryAgain();
    },
  });
}
