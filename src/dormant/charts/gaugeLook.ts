/*
 * Builds Chart.js configurations for gauges out of doughnut and bar charts. `gaugeConfiguration`
 * reduces the data to one `Scale` and passes it, with shared plugin options, to one of three
 * builders: a disc for BULB, a half ring for ANGULARGAUGE and a bar for other types. Needles,
 * pointers and targets aren't datasets; small inline plugins draw them with `line` once the
 * datasets are on the canvas. The reading stands as text below the gauge, because tooltips are
 * off.
 */
import type { ArcElement, Chart, Plugin } from 'chart.js';
import { common, grouped, titles, token } from './chartLook.ts';
import type { ChartData, Configuration } from './drawing.ts';

/**
 * GAUGE, LED and BULLET match as endings, so HLINEARGAUGE passes, while BULB, CYLINDER and
 * THERMOMETER must be the whole type.
 */
const gauges = /GAUGE$|^BULB$|^CYLINDER$|^THERMOMETER$|LED$|BULLET$/;

export const isGauge = (type: string): boolean => gauges.test(type);

interface Scale {
  lower: number;
  upper: number;
  bands: { from: number; to: number; color: string }[];
  /** What the gauge shows, and what it is measured against. */
  values: number[];
  /**
   * Undefined means no target line; 0 is a target like other numbers.
   */
  target?: number;
}

function scaleOf({ chart, colorrange, dials, pointers, value, target }: ChartData): Scale {
  // Dials take precedence over pointers, and the single value counts only when both are absent.
  const entries = dials?.dial ?? pointers?.pointer ?? [{ value }];
  const values = entries.map((entry) => Number(entry.value) || 0);
  const lower = Number(chart.lowerlimit) || 0;
  const ranges = colorrange?.color ?? [];
  // The `lower + 1` keeps the scale from having no length: with a lower limit of 0, no ranges and
  // a value of 0 it runs from 0 to 1. With ranges up to 80 and a value of 95 it ends at 95.
  const highest = Math.max(...ranges.map(({ maxvalue }) => Number(maxvalue)), ...values, lower + 1);
  const upper = Number(chart.upperlimit) || highest;
  // A range without a minimum starts at the lower limit, and colour codes may come with or without
  // their "#".
  const bands = ranges.map(({ minvalue, maxvalue, code = '' }) => ({
    from: Number(minvalue ?? lower),
    to: Number(maxvalue),
    color: code.startsWith('#') ? code : `#${code}`,
  }));
  return { lower, upper, bands, values, target: target === undefined ? undefined : Number(target) };
}

export function gaugeConfiguration(type: string, data: ChartData): Configuration {
  const scale = scaleOf(data);
  const { numberprefix = '', numbersuffix = '' } = data.chart;
  const text = scale.values.map((value) => `${numberprefix}${grouped(value)}${numbersuffix}`).join('  ');
  const { title } = titles(data);
  const plugins = {
    title,
    subtitle: { ...title, display: true, text, position: 'bottom' as const, padding: 8 },
    legend: { display: false },
    tooltip: { enabled: false },
  };
  if (type === 'BULB') return bulb(scale, plugins);
  return type === 'ANGULARGAUGE' ? angular(scale, plugins) : straight(type, scale, plugins);
}

/**
 * Both ends of a band belong to it and the first match wins: with bands 0 to 50 and 50 to 100, a
 * value of 50 takes the first colour. A value outside the bands gets the brand colour.
 */
const colorAt = ({ bands }: Scale, value: number): string =>
  bands.find(({ from, to }) => value >= from && value <= to)?.color ?? token('brand');

function bulb(scale: Scale, plugins: object): Configuration {
  // The last value decides the colour. A single slice fills the circle, and the cutout of 0 makes
  // it a disc instead of a ring.
  const backgroundColor = colorAt(scale, scale.values.at(-1)!);
  return {
    type: 'doughnut',
    data: { datasets: [{ data: [1], backgroundColor, borderWidth: 0 }] },
    options: { ...common(), cutout: 0, plugins },
  } as Configuration;
}

/** Half a circle with a needle for each value. */
function angular(scale: Scale, plugins: object): Configuration {
  const { lower, upper, values } = scale;
  // Without bands one neutral arc spans the scale, which also gives the needles an arc to take
  // their centre and radius from.
  const bands =
    scale.bands.length > 0 ? scale.bands : [{ from: lower, to: upper, color: token('brand-wash') }];
  const needles: Plugin = {
    id: 'needles',
    // Centre and radius are read at each draw, so the needles follow the chart when its size
    // changes.
    afterDatasetsDraw(chart: Chart) {
      const { x, y, outerRadius } = chart.getDatasetMeta(0).data[0] as ArcElement;
      for (const value of values) {
        // Values beyond the limits leave the needle at the nearer end of the half circle.
        const share = Math.min(1, Math.max(0, (value - lower) / (upper - lower)));
        // Canvas angles grow clockwise from the right, so π is the left end and 2π the right. On a
        // scale from 0 to 200, a value of 50 gives a share of 0.25 and an angle of 1.25π, up and
        // to the left.
        const angle = Math.PI * (1 + share);
        const tip = {
          x: x + Math.cos(angle) * outerRadius * 0.9,
          y: y + Math.sin(angle) * outerRadius * 0.9,
        };
        line(chart, { x, y }, tip);
      }
    },
  };
  // Arcs are sized by band width and laid end to end from the left, so they agree with the needles
  // when the bands cover the scale in order and without gaps.
  return {
    type: 'doughnut',
    data: {
      datasets: [
        { data: bands.map(({ from, to }) => to - from), backgroundColor: bands.map(({ color }) => color) },
      ],
    },
    options: { ...common(), rotation: -90, circumference: 180, cutout: '70%', plugins },
    plugins: [needles],
  } as Configuration;
}

/** A bar over its colour bands; pointers and the target are lines across it. */
function straight(type: string, scale: Scale, plugins: object): Configuration {
  const { lower, upper, bands, values, target } = scale;
  const isLying = type.startsWith('H');
  const hasPointers = type === 'HLINEARGAUGE';
  // For HLINEARGAUGE the values become lines and no value bar is drawn; other types mark just the
  // target.
  const marked = [...(hasPointers ? values : []), ...(target === undefined ? [] : [target])];
  // Without `grouped: false` Chart.js would set the datasets side by side instead of on top of
  // each other.
  const bar = { grouped: false, maxBarThickness: 64, categoryPercentage: 1 };
  const value = values.at(-1)!;
  // Chart.js paints the first dataset last, so the value bar has to precede the bands to lie over
  // them. Each entry is a pair, which makes a bar float from its first number to its second.
  const datasets = [
    ...(hasPointers
      ? []
      : [
          {
            ...bar,
            data: [[lower, value]],
            backgroundColor: type.endsWith('BULLET') ? token('ink') : colorAt(scale, value),
            barPercentage: type.endsWith('BULLET') ? 0.35 : 1,
            maxBarThickness: type.endsWith('BULLET') ? 22 : 64,
          },
        ]),
    ...bands.map(({ from, to, color }) => ({
      ...bar,
      data: [[from, to]],
      // If the value has a band's colour, the bands themselves stay in the background.
      backgroundColor: type.endsWith('LED') ? `${color}40` : color,
    })),
  ];
  const marks: Plugin = {
    id: 'marks',
    afterDatasetsDraw(chart: Chart) {
      const { left, right, top, bottom } = chart.chartArea;
      for (const mark of marked) {
        const place = chart.scales[isLying ? 'x' : 'y'].getPixelForValue(mark);
        const middle = isLying ? (top + bottom) / 2 : (left + right) / 2;
        // A mark reaches at most 40 pixels to each side of the middle and stays inside the chart
        // area: 40 in an area 100 high, 30 in one 60 high.
        const reach = Math.min(40, isLying ? middle - top : middle - left);
        const ends = [middle - reach, middle + reach].map((end) =>
          isLying ? { x: place, y: end } : { x: end, y: place },
        );
        line(chart, ends[0], ends[1]);
      }
    },
  };
  return {
    type: 'bar',
    data: { labels: [''], datasets },
    options: {
      ...common(),
      indexAxis: isLying ? 'y' : 'x',
      scales: {
        [isLying ? 'x' : 'y']: {
          min: lower,
          max: upper,
          grid: { display: false },
        },
        [isLying ? 'y' : 'x']: { display: false },
      },
      plugins,
    },
    plugins: [marks],
  } as unknown as Configuration;
}

interface Spot {
  x: number;
  y: number;
}

/**
 * Saving and restoring the context keeps the stroke settings out of whatever the chart draws next.
 */
function line({ ctx }: Chart, from: Spot, to: Spot): void {
  ctx.save();
  ctx.strokeStyle = token('ink');
  ctx.lineWidth = 3;
  ctx.lineCap = 'round';
  ctx.beginPath();
  ctx.moveTo(from.x, from.y);
  ctx.lineTo(to.x, to.y);
  ctx.stroke();
  ctx.restore();
}
