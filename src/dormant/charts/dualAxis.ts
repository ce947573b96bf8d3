/*
 * Splits the prepared series in `chartdata` into groups and lines, after the data is read and
 * before it is drawn, so that the lines get an axis of their own.
 */
import { fernlight, publish } from '../../runtime/namespace.ts';
import type { Series } from './drawing.ts';

interface Grouping {
  datagroups: { datasets: string[] }[];
  lineset: string[];
}

/** Regroups the series by their names, for a chart with an axis on either side. */
function convertToDualY(parameters?: Grouping): void {
  const { chart } = fernlight;
  if (!parameters) {
    chart.convertToDefaultDualY(2, 1);
    return;
  }
  const known = (chart.chartdata.dataset ?? []) as Series[];
  // A name without a series gives an empty one, so the groups keep their places; of several series
  // with one name the last counts.
  const place = (seriesname: string): Series =>
    known.filter((series) => series.seriesname === seriesname).at(-1) ?? { seriesname, data: [] };
  chart.chartdata.dataset = parameters.datagroups.map(({ datasets }) => ({ dataset: datasets.map(place) }));
  chart.chartdata.lineset = parameters.lineset.map(place);
}

/** The last series become lines, the others groups of the given size. */
function convertToDefaultDualY(groupSize: number, lines: number): void {
  const { chartdata } = fernlight.chart;
  const series = (chartdata.dataset ?? []) as Series[];
  if (series.length < lines) return;
  // Five series A to E with groups of 2 and 1 line leave A to D for the groups [A, B] and [C, D],
  // and E as the line. Several lines end up in reverse order.
  const grouped = series.slice(0, series.length - lines);
  chartdata.lineset = series.slice(grouped.length).reverse();
  chartdata.dataset = Array.from({ length: Math.ceil(grouped.length / groupSize) }, (_, group) => ({
    dataset: grouped.slice(group * groupSize, (group + 1) * groupSize),
  }));
}

const chart = { convertToDualY, convertToDefaultDualY };
publish(fernlight.chart, chart);
declare module '../../runtime/namespace.ts' {
  interface Chart extends Published<typeof chart> {}
}
