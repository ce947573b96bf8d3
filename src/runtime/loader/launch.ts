import { guarded } from '../hooks.ts';
import { fernlight, loader, publish } from '../namespace.ts';
import { retrieve, retrieveNamed } from '../store.ts';

/**
 * Opens the page of a screen. `fernlight.util.launchScreen` first checks whether there is one, and whether the customer
 * may see it.
 */
export function openPage(screenId: ScreenId, animation: number | string): void {
  const { util } = fernlight;
  guarded('screen launch', () => {
    loader.loadScreen(screenId, util.getLayout(screenId), util.actualAnimationVal(animation));
    util.callScreenAudit('PAGE', screenId);
  });
}

/** The layout of a screen in the device's current orientation. Containers may have names of their own for that. */
function getLayout(screenId: string): string {
  const layoutIn = (orientation?: string) => retrieveNamed(`${screenId}_${orientation}`) as string;
  return layoutIn(fernlight.data.orientation) ?? layoutIn(retrieve('ORIENTATION'));
}

/** Pages exist in one language; their captions come from it. */
function getHTMLFileName(screenId: string, layout: string): string {
  return `${screenId}_${layout}_en.html`;
}

/** The text of a screen's page. If there is none, tells the customer and returns false. */
function checkScreen(screenId: string): string | false {
  const { util } = fernlight;
  const page = util.getFile(util.getHTMLFileName(screenId, util.getLayout(screenId)));
  if (page) return page;
  util.displayMessage('VYL-VAL-009', 'E');
  return false;
}

const util = {
  checkScreen,
  getLayout,
  getHTMLFileName,
  actualAnimationVal: (value: number | string): number => Number(value) || 0,
};
publish(fernlight.util, util);
declare module '../namespace.ts' {
  interface Util extends Published<typeof util> {}
}
