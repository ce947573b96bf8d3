import { dialogLabels, showMessageBox } from './messageBox.ts';

/**
 * Says that the app could not start and offers another try. The texts are built in: what failed may be
 * the very file that holds the others.
 */
export function showStartFailure(tryAgain: () => void): void {
  const { ok } = dialogLabels;
  dialogLabels.ok = 'Try again';
  showMessageBox({
    kind: 'alert',
    title: 'Mavro could not start',
    message: 'A part of the app could not be read.\nऐप का एक भाग पढ़ा नहीं जा सका।',
    answered: tryAgain,
  });
  dialogLabels.ok = ok;
}
