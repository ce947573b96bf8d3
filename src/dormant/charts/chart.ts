/*
 * Turns a container's definition and records into chart data and draws it in place of the table's
 * controls. `prepareChart` starts the run, `getChartData` fills `chartdata` from the style file,
 * the titles and the records, and `renderChart` hands it to a new `Drawing`. The steps pass their
 * results through fields of the shared `fernlight.chart`, so one chart must be finished before the
 * next begins. Hooks can change the data after it is prepared and again just before it is drawn.
 */
import type { Container } from '../../runtime/definition.ts';
import { runHook } from '../../runtime/hooks.ts';
import { type LiteralId, literal } from '../../runtime/messages.ts';
import { fernlight, publish } from '../../runtime/namespace.ts';
import { hide, show } from '../../runtime/page/visibility.ts';
import { update } from '../../runtime/update.ts';
import { type ChartData, Drawing, drawingOf, type Series } from './drawing.ts';
import './dualAxis.ts';
import type { DataSetParameters } from './records.ts';

interface ChartContainer extends Container, DataSetParameters {
  charttype: string;
  height?: string;
  /** Name of a file with the theme's chart styles. */
  chartstylesheet?: string;
  caption?: string;
  subcaption?: string;
  chartxtitle?: string;
  chartytitle?: string;
  /** Function that a tap on a point calls. */
  jshook?: string;
}

/** How the data of each type of chart is laid out: one labelled series, bare values, or levels. */
const chartdetails: Record<string, { datamodel: 'SS' | 'SP' | 'MP' }> = {
  COLUMN: { datamodel: 'SS' },
  BAR: { datamodel: 'SS' },
  LINE: { datamodel: 'SS' },
  AREA: { datamodel: 'SS' },
  PIE: { datamodel: 'SS' },
  DOUGHNUT: { datamodel: 'SS' },
  SPARKLINE: { datamodel: 'SP' },
  SPARKCOLUMN: { datamodel: 'SP' },
  LEVELS: { datamodel: 'MP' },
};

/** The text of a caption: the catalogue's for a code, or any other text itself. */
const getLabel = (code = ''): string => literal(code as LiteralId) || code;

/**
 * Pixels as text without the unit, because `Drawing` adds "px" itself: "250px" becomes "250", and
 * a missing or empty height becomes "300".
 */
export const heightOf = ({ height }: { height?: string }): string => (height || '300').replace('px', '');

/**
 * Clears the style first, since `prepareMPChart` sets one only for a container that names it;
 * otherwise the style of the chart before would stay.
 */
function prepareChart(container: Container): void {
  fernlight.chart.renderingcnount += 1;
  fernlight.chart.stylesheet = '';
  fernlight.chart.prepareMPChart(container);
}

function prepareMPChart(container: Container): void {
  const { chart, data, plugin } = fernlight;
  const { id, charttype, chartstylesheet, height } = container as ChartContainer;
  update(chart, { charttype, containerid: id, height: heightOf({ height }) });
  if (chartstylesheet) {
    const folder = `${data.styleResourcePath}${plugin.getCurrentTheme()}/Chartstyles/`;
    chart.stylesheet = `${folder}${chartstylesheet}.json`;
  }
  chart.getChartData(container as ChartContainer);
  chart.renderChart();
}

function getChartData(container: ChartContainer): void {
  const { chart } = fernlight;
  // Starts from an empty object, so that nothing of the previous chart remains. The style goes in
  // before the titles and the data.
  chart.chartdata = { chart: {} };
  chart.addVisualPrefs();
  const { chartxtitle, chartytitle, caption, subcaption } = container;
  // The container keeps its codes: it may be drawn again.
  const titled = {
    ...container,
    chartxtitle: getLabel(chartxtitle),
    chartytitle: getLabel(chartytitle),
    caption: getLabel(caption),
    subcaption: getLabel(subcaption),
  };
  // The data model completes the method's name: PIE has 'SS' and runs `prepareChartSS`, LEVELS
  // runs `prepareChartMP`. A type that the table doesn't list is treated as 'SS'.
  chart[`prepareChart${chartdetails[container.charttype]?.datamodel ?? 'SS'}`](titled);
  runHook(chart, 'manipulatechart');
}

/** Titles that belong to each chart, not to a style. */
const ownTitles = ['caption', 'subcaption', 'xaxisname', 'yaxisname', 'numberprefix'];

function addVisualPrefs(): void {
  const { chart, util } = fernlight;
  if (!chart.stylesheet) return;
  try {
    const { chart: look, styles } = JSON.parse(util.getFile(chart.stylesheet) || '{}');
    const attributes = Object.entries(look ?? {}).filter(([name]) => !ownTitles.includes(name));
    update(chart.chartdata, { chart: Object.fromEntries(attributes), styles });
  } catch {
    // Without its style the chart is still right.
  }
}

function addTitles({ caption, subcaption, chartxtitle, chartytitle }: ChartContainer): void {
  const titles = { caption, subcaption, xaxisname: chartxtitle, yaxisname: chartytitle };
  update(fernlight.chart.chartdata.chart, titles);
}

/**
 * Empties the filters and the grouping before the records are read, on the copy that
 * `getChartData` made. Only the first set of the result is used.
 */
function pointsOf(container: ChartContainer) {
  const { chart } = fernlight;
  update(container, { xfilter: [], yfilter: [], xgroupby: [] });
  addTitles(container);
  return chart.prepareDataset(container)[0].data;
}

function prepareChartSS(container: ChartContainer) {
  const points = pointsOf(container);
  const { jshook } = container;
  // With a `jshook` of showMonth, the point Jan with 40 gets the link "j-showMonth-Jan,40". A tap
  // reads the function's name up to the next hyphen, so that name can't contain one, while the
  // label can.
  fernlight.chart.chartdata.data = points.map(({ type: label, val: value }) => ({
    label,
    value,
    ...(jshook && { link: `j-${jshook}-${label},${value}` }),
  }));
  return points;
}

/**
 * Bare values go in as a series instead of labelled points, so the configuration numbers them 1,
 * 2, 3 in place of names.
 */
function prepareChartSP(container: ChartContainer) {
  const points = pointsOf(container);
  const series: Series = { data: points.map(({ val: value }) => ({ value })) };
  fernlight.chart.chartdata.dataset = [series];
  return points;
}

interface Category {
  label?: string;
  category?: Category[];
}

function prepareChartMP(container: ChartContainer): void {
  const { chart } = fernlight;
  const { caption, nodes } = container;
  addTitles(container);
  const root: Category = { label: caption || nodes[0] };
  chart.buildMPchartdata(root, nodes[0]);
  update(chart.chartdata, { category: [root] });
}

/** Adds the nodes below a node, level by level. */
function buildMPchartdata(record: Category, node: string): void {
  // Each name serves as the label and as the key for the next lookup in `nodesmap`, so it must
  // stay unchanged. A node without children gets no `category`, which ends the descent; the map
  // must have no loops.
  const names = fernlight.data.scrmetadata.nodesmap[node].childs.filter((name) => name);
  if (names.length === 0) return;
  record.category = names.map((label) => ({ label }));
  for (const entry of record.category) buildMPchartdata(entry, entry.label!);
}

const controls = ['cp_grid', 'nav_grid', 'add_del_grid'];

/** Shows the drawing instead of the table's controls. */
export function showDrawing(id: string, part: 'chart' | 'guage'): void {
  show(`fgp_${id}_${part}`);
  for (const control of controls) hide(`fgp_${id}_${control}`);
}

function renderChart(): void {
  const { chart } = fernlight;
  const { charttype, containerid, height, chartdata } = chart;
  // The old drawing goes first: `dispose` removes whatever is registered under this id, which
  // would otherwise be the new drawing.
  drawingOf(containerid)?.dispose();
  const drawing = new Drawing(charttype, containerid, height);
  runHook(chart, 'updateChartBeforeRender', charttype, chartdata, containerid, drawing);
  showDrawing(containerid, 'chart');
  drawing.draw(chartdata, `fgp_${containerid}_chart`);
}

function flipTblChart(id: string): void {
  // A chart counts as shown unless it has one of the hiding classes. A missing element counts as
  // shown too, so the table and its controls appear then.
  const isChart = !document.getElementById(`fgp_${id}_chart`)?.matches('.dispnone, .viewhidden');
  (isChart ? hide : show)(`fgp_${id}_chart`);
  for (const part of ['tablebox', ...controls]) (isChart ? show : hide)(`fgp_${id}_${part}`);
}

const chart = {
  chartdetails,
  charttype: '',
  containerid: '',
  height: '',
  stylesheet: '',
  chartdata: { chart: {} } as ChartData,
  prepareChart,
  prepareMPChart,
  getChartData,
  addVisualPrefs,
  prepareChartSS,
  prepareChartSP,
  prepareChartMP,
  buildMPchartdata,
  renderChart,
  flipTblChart,
};
publish(fernlight.chart, chart);
publish(fernlight.util, { getLabel });
declare module '../../runtime/namespace.ts' {
  interface Chart extends Published<typeof chart> {}
  interface Util {
    getLabel(code?: string): string;
  }
}
