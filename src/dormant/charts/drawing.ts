import {
  ArcElement,
  BarController,
  BarElement,
  CategoryScale,
  Chart,
  type ChartConfiguration,
  DoughnutController,
  Filler,
  Legend,
  LinearScale,
  LineController,
  LineElement,
  PointElement,
  SubTitle,
  Title,
  Tooltip,
} from 'chart.js';
import { findFunction } from '../../runtime/hooks.ts';
import { update } from '../../runtime/update.ts';
import { chartConfiguration, grouped, token } from './chartLook.ts';
import { gaugeConfiguration, isGauge } from './gaugeLook.ts';

Chart.register(ArcElement, BarController, BarElement, CategoryScale, DoughnutController, Filler, Legend);
Chart.register(LinearScale, LineController, LineElement, PointElement, SubTitle, Title, Tooltip);

export interface Series {
  seriesname?: string;
  data: { value: number }[];
}

/** One chart or gauge as the runtime describes it. */
export interface ChartData {
  // biome-ignore lint/suspicious/noExplicitAny: hooks and style files add attributes of their own.
  chart: Record<string, any>;
  styles?: object;
  data?: { label: string; value: number; link?: string }[];
  /** Series, or groups of them if lines have an axis of their own. */
  dataset?: (Series | { dataset: Series[] })[];
  lineset?: Series[];
  category?: Level[];
  colorrange?: { color: { minvalue?: string; maxvalue: string; code?: string }[] };
  dials?: { dial: { id: string; value: unknown }[] };
  pointers?: { pointer: { id: string; value: unknown }[] };
  value?: unknown;
  target?: unknown;
}

export interface Level {
  label?: string;
  category?: Level[];
}

export type Configuration = ChartConfiguration<'bar' | 'line' | 'doughnut'>;

const drawings = new Map<string, Drawing>();

export const drawingOf = (id: string): Drawing | undefined => drawings.get(id);

/** A chart or gauge in the page. */
export class Drawing {
  private chart?: Chart;

  constructor(
    readonly type: string,
    readonly id: string,
    readonly height: string,
  ) {
    // Removes the drawings of screens that the customer has left.
    for (const drawing of drawings.values()) if (!drawing.chart?.canvas?.isConnected) drawing.dispose();
    drawings.set(id, this);
  }

  draw(data: ChartData, elementId: string): void {
    const place = document.getElementById(elementId);
    if (!place) return;
    const box = document.createElement('div');
    box.style.cssText = `position: relative; width: 100%; height: ${this.height}px`;
    const canvas = document.createElement('canvas');
    canvas.setAttribute('role', 'img');
    canvas.setAttribute('aria-label', inWords(data));
    box.append(canvas);
    place.replaceChildren(box);
    update(Chart.defaults, { color: token('ink') });
    update(Chart.defaults.font, { family: token('font'), size: 14 });
    const configuration = (isGauge(this.type) ? gaugeConfiguration : chartConfiguration)(this.type, data);
    configuration.options!.onClick = (_event, [point]) => follow(data.data?.[point?.index]?.link);
    this.chart = new Chart(canvas, configuration);
    globalThis.FC_Rendered(this.id);
  }

  dispose(): void {
    this.chart?.destroy();
    drawings.delete(this.id);
  }
}

/** A tap on a point calls the function that its link names: "j-showMonth-Jan,40". */
function follow(link = ''): void {
  const [, name, text] = /^j-([^-]+)-(.*)$/s.exec(link) ?? [];
  if (name) findFunction(name)?.(text);
}

/** What a screen reader says instead of the picture. */
function inWords({ chart, data, dials, pointers, value, target }: ChartData): string {
  const { caption = '', numberprefix = '', numbersuffix = '' } = chart;
  const values = [...(dials?.dial ?? []), ...(pointers?.pointer ?? [])].map((entry) => entry.value);
  const shown = [...values, value, target].filter((number) => number !== undefined);
  const points = (data ?? []).map((point) => `${point.label} ${grouped(point.value)}`);
  return [
    caption,
    ...points,
    ...shown.map((number) => `${numberprefix}${grouped(number)}${numbersuffix}`),
  ].join(', ');
}
