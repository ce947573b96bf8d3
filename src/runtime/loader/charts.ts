import { fernlight, publish, publishGlobals } from '../namespace.ts';

/** A screen with charts is shown when they are drawn, but never later than this. */
const longestWait = 10;

let allDrawn: (() => void) | undefined;

/** Resolves when the current screen's charts are drawn, at once when it has none. */
export function chartsDrawn(): Promise<void> | undefined {
  if (fernlight.chart.renderingcnount <= 0) return undefined;
  return new Promise((resolve) => {
    allDrawn = resolve;
    setTimeout(resolve, longestWait);
  });
}

/** Called by a chart or gauge that has been drawn; gauges aren't waited for. */
function chartDrawn(): void {
  fernlight.chart.renderingcnount = Math.max(0, fernlight.chart.renderingcnount - 1);
  if (fernlight.chart.renderingcnount <= 0) allDrawn?.();
}

publish(fernlight.chart, { renderingcnount: 0 });
publishGlobals({ FC_Rendered: chartDrawn });
declare module '../namespace.ts' {
  interface Chart {
    /** Charts of the current screen that are still being drawn. */
    renderingcnount: number;
  }
}
declare global {
  function FC_Rendered(chartId: string): void;
}
