/*
 * Translates the runtime's chart data into a Chart.js configuration. `chartConfiguration` sends
 * data with levels to `levels` and builds the other types from series, with bars, lines and rings
 * on one path. Text and grid colours come from the theme's CSS properties, read anew at each call,
 * while series take the chart's own `colors` or the fixed palette. Both paths share the titles and
 * the general options.
 */
import { fernlight } from '../../runtime/namespace.ts';
import type { ChartData, Configuration, Level, Series } from './drawing.ts';

/** A colour of the theme. */
export const token = (name: string): string =>
  getComputedStyle(document.documentElement).getPropertyValue(`--${name}`).trim();

const series = ['#0b5f59', '#d08a2e', '#6a8fb3', '#a8321f', '#7f9f52', '#7a5c8e', '#4fa39a', '#c2a878'];

export function titles({ chart }: ChartData) {
  const title = (text: string | undefined, size: number) => ({
    display: Boolean(text),
    text,
    color: token('ink'),
    font: { size, weight: 'normal' as const },
  });
  return { title: title(chart.caption, 18), subtitle: title(chart.subcaption, 14) };
}

const locale = (): string => (fernlight.user.numbermask === 'MILLION' ? 'en-US' : 'en-IN');

/** A number as the customer reads numbers, and an amount with both of its decimals. */
export function grouped(value: unknown): string {
  // Text that is no number comes back as it is. A whole number gets no decimals, another at least
  // two: 1234567.5 reads 1,234,567.50 with the MILLION mask and 12,34,567.50 with any other.
  const number = Number(value);
  if (!Number.isFinite(number)) return String(value);
  const decimals = Number.isInteger(number) ? 0 : 2;
  return number.toLocaleString(locale(), { minimumFractionDigits: decimals });
}

/** Nothing moves, so that a screen is complete when it appears. */
export const common = () => ({
  animation: false as const,
  maintainAspectRatio: false,
  locale: locale(),
  layout: { padding: 8 },
});

export function chartConfiguration(type: string, data: ChartData): Configuration {
  if (data.category) return levels(data);
  const colors: string[] = data.chart.colors?.split(',') ?? series;
  const isRound = type === 'PIE' || type === 'DOUGHNUT';
  const isLine = ['LINE', 'AREA', 'SPARKLINE'].includes(type);
  const isBare = type.startsWith('SPARK');
  const labels = data.data?.map(({ label }) => label);
  const groups = data.dataset?.map((entry) => ('dataset' in entry ? entry.dataset : [entry]));
  const ownSeries: Series = { data: data.data ?? [] };
  const valuesOf = (entry: Series) => entry.data.map(({ value }) => value);
  // Series of one group share a stack, and a series outside a group has its own. Groups [A, B] and
  // [C, D] give A and B the stack "0", C and D "1", so a column chart has two stacked columns side
  // by side at each label.
  const main = (groups ?? [[ownSeries]]).flatMap((members, stack) =>
    members.map((entry) => ({
      label: entry.seriesname ?? '',
      data: valuesOf(entry),
      ...(!isRound && { stack: String(stack) }),
    })),
  );
  // Colours start again when the list is used up, and a ring takes one for each part. An area adds
  // "33", an opacity of 20 percent, which needs colours of six hex digits.
  const datasets = main.map((entry, index) => ({
    ...entry,
    backgroundColor: isRound ? colors : colors[index % colors.length] + (type === 'AREA' ? '33' : ''),
    borderColor: isRound ? token('surface') : colors[index % colors.length],
    fill: type === 'AREA',
    ...(!isRound && { maxBarThickness: 48, borderRadius: 4 }),
  }));
  // Lines take the colours after those of the other series: with four series the first line gets
  // the fifth. Their axis id must match the `lines` scale below, which exists only when there are
  // lines.
  const lines = (data.lineset ?? []).map((entry, index) => ({
    type: 'line' as const,
    label: entry.seriesname ?? '',
    data: valuesOf(entry),
    borderColor: colors[(main.length + index) % colors.length],
    yAxisID: 'lines',
  }));
  // Without labelled points the labels count up to the longest series: 3 and 5 values give 1 to 5.
  // The 0 covers a chart without series.
  const longest = Math.max(0, ...[...main, ...lines].map((entry) => entry.data.length));
  const axis = (text: string | undefined, grid: boolean) => ({
    display: !isBare,
    title: { display: Boolean(text), text, color: token('ink-soft') },
    grid: { display: grid, color: token('line') },
    ticks: { color: token('ink-soft') },
  });
  const isLying = type === 'BAR';
  const names = axis(data.chart.xaxisname, false);
  const values = { ...axis(data.chart.yaxisname, true), beginAtZero: true };
  // Pie and doughnut are one Chart.js type here, since only that controller is registered; a pie
  // is a doughnut without a hole.
  return {
    type: isRound ? 'doughnut' : isLine ? 'line' : 'bar',
    data: {
      labels: labels ?? Array.from({ length: longest }, (_, index) => index + 1),
      datasets: [...datasets, ...lines],
    },
    options: {
      ...common(),
      ...(type === 'PIE' && { cutout: 0 }),
      indexAxis: isLying ? 'y' : 'x',
      ...(!isRound && {
        scales: {
          [isLying ? 'y' : 'x']: names,
          [isLying ? 'x' : 'y']: values,
          ...(lines.length > 0 && { lines: { position: 'right', beginAtZero: true } }),
        },
      }),
      plugins: { ...titles(data), legend: { display: isRound || main.length + lines.length > 1 } },
    },
  } as Configuration;
}

/** Rings around each other, one for each level; a part is as wide as all that lies outside of it. */
function levels(data: ChartData): Configuration {
  const rings: { label: string; size: number }[][] = [];
  const add = ({ label = '', category = [] }: Level, depth: number): number => {
    rings[depth] ??= [];
    // `push` returns the new length, so this is the entry's index. Its size is set once its
    // children are counted: a node with branches of 2 and 3 leaves gets 5, and a leaf gets 1.
    const place = rings[depth].push({ label, size: 1 }) - 1;
    const size = category.reduce((sum, entry) => sum + add(entry, depth + 1), 0) || 1;
    rings[depth][place].size = size;
    return size;
  };
  for (const entry of data.category!) add(entry, 0);
  // Chart.js draws the first dataset outermost, so the deepest level comes first. The tooltip
  // looks its labels up in this same order.
  const outermostFirst = [...rings].reverse();
  return {
    type: 'doughnut',
    data: {
      datasets: outermostFirst.map((ring) => ({
        data: ring.map(({ size }) => size),
        backgroundColor: series,
      })),
    },
    options: {
      ...common(),
      cutout: 0,
      plugins: {
        ...titles(data),
        tooltip: {
          callbacks: {
            label: ({ datasetIndex, dataIndex }) => outermostFirst[datasetIndex][dataIndex].label,
          },
        },
      },
    },
  } as Configuration;
}
