/*
 * Adds a screen with a column chart and a gauge to the app and checks what they show, what they
 * report and what a tap on a column hands over. The data goes from load_Spending into
 * fernlight.data.scrdata, and loadData has it drawn by the names of nodes and elements in the two
 * definitions. Both tests start with openCharts, which puts the screen, its definition and the
 * hooks in place before it launches the screen. The second test then works on chart.chartdata
 * directly.
 */
import type { Page } from '@playwright/test';
import { expect, test } from '../desk.ts';
import { onScreen } from '../hands.ts';
import { addScreen, launch } from '../runtime/screens.ts';

/**
 * January is there twice, so that grouping shows: DISTINCT leaves one column for it, and SUM makes
 * 1,200.10 and 0.20 into 1,200.30.
 */
const months = [
  { month: 'Jan', spent: '1,200.10' },
  { month: 'Feb', spent: '800.20' },
  { month: 'Jan', spent: '0.20' },
];
const spending = {
  id: 'spending',
  type: 'CHART',
  charttype: 'COLUMN',
  height: '250px',
  caption: 'Spending',
  jshook: 'showMonth',
  nodes: ['Months'],
  elms: [],
  xaxisnode: 'Months',
  xid: 'month',
  xaxisfunction: 'DISTINCT',
  yaxisnode: 'Months',
  yid: 'spent',
  ydtyp: 'NUMBER',
  yaxisfunction: 'SUM',
};
/**
 * The lists belong together by position. The first range goes from 0 to 100000 in the first
 * colour, and the first value is "used" of the node Limit, the second "planned".
 */
const limit = {
  id: 'limit',
  type: 'GAUGE',
  guagetype: 'ANGULARGAUGE',
  caption: 'Used today',
  lowerlimit: '0',
  upperlimit: '200000',
  numberprefix: '₹',
  guageminrange: ['0', '100000'],
  guagemaxrange: ['100000', '200000'],
  guagerangecolor: ['7f9f52', 'd08a2e'],
  nodes: ['Limit'],
  elms: [],
  gaugevaluenode: ['Limit', 'Limit'],
  gaugevalueelement: ['used', 'planned'],
  gaugevaluetype: ['NUMBER', 'NUMBER'],
};

/** Opens a screen with a chart and a gauge, whose data is there when it loads. */
async function openCharts(page: Page): Promise<void> {
  // The script is handed over as text and can't see this file's variables, so the months are
  // written into it as JSON.
  await addScreen(page, 'Spending', {
    body: '<div id="fgp_spending_chart"></div><div id="fgp_limit_guage"></div>',
    script: `fernlight.app.load_Spending = () => {
      fernlight.data.scrdata.Months = ${JSON.stringify(months)};
      fernlight.data.scrdata.Limit = { used: '1,25,000.50', planned: '150000' };
      fernlight.data.loadData();
    };`,
  });
  // Months is a list of records and therefore 1:N, while Limit is a single one.
  const nodes = [{ name: 'Months', reltype: '1:N' }, { name: 'Limit' }];
  await page.route('**/definitions/Spending_Phone.json', (route) =>
    route.fulfill({ json: { containers: [spending, limit], nodes, groups: [] } }),
  );
  await page.evaluate(() => {
    // The app's own function is kept and still called after the id is noted. Without that the
    // loader wouldn't hear that a chart is done, and its count couldn't return to 0.
    const report = globalThis.FC_Rendered;
    Object.assign(fernlight.app, {
      drawn: [],
      showMonth: (text: string) => {
        fernlight.app.tapped = text;
      },
    });
    globalThis.FC_Rendered = (id) => {
      fernlight.app.drawn.push(id);
      report(id);
    };
  });
  await launch(page, 'Spending');
  await onScreen(page, 'Spending');
}

test('a chart and a gauge draw from the data tree and report to the loader', async ({ openApp }) => {
  const page = await openApp();
  await openCharts(page);
  const chart = page.getByRole('img', { name: 'Spending, Jan 1,200.30, Feb 800.20' });
  await expect(chart).toBeVisible();
  await expect(page.getByRole('img', { name: 'Used today, ₹1,25,000.50, ₹1,50,000' })).toBeVisible();
  // Each of the two reports once, in the order of the definitions, and nothing is left to wait
  // for.
  await expect
    .poll(() => page.evaluate(() => [fernlight.app.drawn, fernlight.chart.renderingcnount]))
    .toEqual([['spending', 'limit'], 0]);
  await expect(chart).toHaveCSS('height', '250px');
  // Low in the first column, wherever the labels of this machine's fonts have left room for it. The chart may still be
  // taking its place on the page.
  await expect(async () => {
    const box = (await chart.boundingBox())!;
    const column = await chart.evaluate((canvas: HTMLCanvasElement) => {
      // Looks along one row of pixels at three quarters of the height, in the left half, where
      // January's column stands. Every fourth byte is a pixel's opacity, and 255 marks a filled
      // one.
      const [y, half] = [Math.round(canvas.height * 0.75), Math.round(canvas.width / 2)];
      const row = canvas.getContext('2d')!.getImageData(0, y, half, 1).data;
      const filled = Array.from({ length: half }, (_, x) => x).filter((x) => row[x * 4 + 3] === 255);
      // The middle filled pixel as a share of the width, because the canvas may have more pixels
      // than its box on the page: 300 of 1000 is 0.3, or 150 in a box 500 wide.
      return filled[Math.floor(filled.length / 2)] / canvas.width;
    });
    await chart.click({ position: { x: box.width * column, y: box.height * 0.75 } });
    // The hook gets the label and the plain number, without the grouping and the second decimal of
    // the shown text.
    await expect.poll(() => page.evaluate(() => fernlight.app.tapped)).toBe('Jan,1200.3');
  }).toPass();
});

test('series are regrouped for an axis on either side', async ({ openApp }) => {
  const page = await openApp();
  await openCharts(page);
  // The screen's own chart is awaited first, as regrouping replaces the chart data.
  await page.getByRole('img').first().waitFor();
  // Builds one series for each letter and regroups them, by sizes if there are some and otherwise
  // by the names given here. It answers with the letters of each group and those of the lines.
  const regroup = (names: string, ...sizes: [number, number] | []) =>
    page.evaluate(
      ([letters, groups]) => {
        const { chart } = fernlight;
        const series = [...letters].map((seriesname) => ({ seriesname, data: [{ value: 1 }] }));
        chart.chartdata = { chart: {}, dataset: series };
        if (groups.length) chart.convertToDefaultDualY(...groups);
        else chart.convertToDualY({ datagroups: [{ datasets: ['B', 'X'] }], lineset: ['A'] });
        const named = (list: object[] = []) =>
          list.map((entry) => (entry as { seriesname: string }).seriesname);
        const { dataset = [], lineset } = chart.chartdata;
        const groupsOf = dataset.map((group) => named((group as { dataset: object[] }).dataset).join(''));
        return [groupsOf, named(lineset).join('')];
      },
      [names, sizes] as const,
    );
  // Two pairs fill the groups and the fifth series becomes the line. A single series goes to the
  // line and leaves no group.
  expect(await regroup('ABCDE', 2, 1)).toEqual([['AB', 'CD'], 'E']);
  expect(await regroup('A', 2, 1)).toEqual([[], 'A']);
  // X has no series but keeps its place in the group, and C, which is named nowhere, drops out.
  expect(await regroup('ABC')).toEqual([['BX'], 'A']);
});
